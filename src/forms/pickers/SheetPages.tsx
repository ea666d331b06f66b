import {
  createContext,
  useContext,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react'
import { StyleSheet, View } from 'react-native'
import { isSecondTap } from '@/core/lastPress'
import { TRANSITION_TIME } from '@/core/tables/timeouts'
import { dismissKeyboard } from '@/platform/keyboard'
import { holdTouches } from '@/platform/touches'
import { Carousel, type CarouselHandle } from '@/ui/Carousel'
import { focusControl } from '../focusControl'

const never = () => false
const SecondTap = createContext(never)

/** Tells a slow second tap of the row that led to this page. It was meant for that row, and not for what lies there now. */
export const useIsSecondTap = () => useContext(SecondTap)

export type SheetPagesHandle = { turnTo: (page: number) => void }

type SheetPagesProps = {
  /** What each page asks. Screen readers say it when the page comes in, and TalkBack would go to no page without. */
  labels: readonly string[]
  firstPage?: number
  /** A finger turns them too. */
  canSwipe?: boolean
  renderPage: (page: number) => ReactNode
  ref: Ref<SheetPagesHandle>
}

/** The pages of a sheet that asks one thing after another. */
export function SheetPages({ labels, firstPage = 0, canSwipe = false, renderPage, ref }: SheetPagesProps) {
  const [page, setPage] = useState(firstPage)
  const [isTurning, setTurning] = useState(false)
  const [isLedOn, setLedOn] = useState(false)
  const pages = useRef<CarouselHandle>(null)
  useImperativeHandle(ref, () => ({
    turnTo(next) {
      dismissKeyboard()
      holdTouches(TRANSITION_TIME)
      setLedOn(next > page)
      pages.current?.snapToItem(next)
    },
  }))

  // The keyboard and screen readers go along.
  const open = useRef<View>(null)
  const last = useRef(page)
  useEffect(() => {
    if (last.current !== page && open.current) focusControl(open.current)
    last.current = page
  }, [page])

  return (
    <Carousel
      ref={pages}
      data={labels}
      firstItem={firstPage}
      autoplay={false}
      scrollEnabled={canSwipe}
      onScroll={() => setTurning(true)}
      onSnapToItem={index => {
        setPage(index)
        setTurning(false)
      }}
      // Nobody may get lost on a page that can't be seen.
      renderItem={({ index }) =>
        (isTurning || index === page) && (
          <View
            ref={index === page ? open : undefined}
            role="group"
            aria-label={labels[index]}
            tabIndex={-1}
            collapsable={false}
            style={styles.page}
          >
            <SecondTap value={isLedOn ? isSecondTap : never}>{renderPage(index)}</SecondTap>
          </View>
        )
      }
      containerCustomStyle={styles.page}
      contentContainerCustomStyle={styles.page}
    />
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, outlineStyle: 'solid', outlineWidth: 0 },
})
