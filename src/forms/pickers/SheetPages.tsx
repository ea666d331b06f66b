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
import { isRepeatedTap } from '@/core/lastPress'
import { TRANSITION_TIME } from '@/core/tables/timeouts'
import { dismissKeyboard } from '@/platform/keyboard'
import { blockTouches } from '@/platform/touches'
import { Carousel, type CarouselHandle } from '@/ui/Carousel'
import { focusControl } from '../focusControl'

const never = () => false
const IsSecondTap = createContext(never)

/**
 * Returns a function for press handlers. It returns true if the press is the second tap of a double tap on the row that
 * has just opened this page of the sheet. Ignore that press: it was meant for the row.
 */
export const useIsAccidentalTap = () => useContext(IsSecondTap)

export type SheetPagesHandle = {
  /** Opens a page by its index. */
  turnTo: (page: number) => void
}

type SheetPagesProps = {
  /**
   * The title of each page, for screen readers. They read it when the page opens. TalkBack can't focus a page without
   * one.
   */
  labels: readonly string[]
  firstPage?: number
  /** The pages can also be swiped. */
  canSwipe?: boolean
  renderPage: (page: number) => ReactNode
  ref: Ref<SheetPagesHandle>
}

/** Shows the pages of a sheet, one at a time. Open another one by `turnTo` of the `ref`. */
export function SheetPages({ labels, firstPage = 0, canSwipe = false, renderPage, ref }: SheetPagesProps) {
  const [page, setPage] = useState(firstPage)
  const [isTurning, setTurning] = useState(false)
  const [isNextPage, setNextPage] = useState(false)
  const pages = useRef<CarouselHandle>(null)
  useImperativeHandle(ref, () => ({
    turnTo(next) {
      dismissKeyboard()
      blockTouches(TRANSITION_TIME)
      setNextPage(next > page)
      pages.current?.snapToItem(next)
    },
  }))

  // Moves the focus of the keyboard and of screen readers to the new page.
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
      // Hidden pages aren't rendered, so that the keyboard and screen readers can't reach them.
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
            <IsSecondTap value={isNextPage ? isRepeatedTap : never}>{renderPage(index)}</IsSecondTap>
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
