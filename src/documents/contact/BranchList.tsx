import { useEffect, useRef } from 'react'
import { FlatList } from 'react-native'
import type { Branch } from '@/core/reference/optionSlice'
import { makeStyle } from '@/ui/dimensions'
import { BranchDetail } from './BranchDetail'

/** Returns the React key of a branch in a list. */
export const getBranchKey = ({ branchCode }: Branch, index: number) => branchCode + index

/** Lists the branches. A new `list` is shown from its start. */
export function BranchList({ list }: { list: readonly Branch[] }) {
  const style = useStyle()
  const view = useRef<FlatList<Branch>>(null)
  useEffect(() => view.current?.scrollToOffset({ offset: 0 }), [list])
  return (
    <FlatList
      ref={view}
      data={list}
      keyExtractor={getBranchKey}
      renderItem={({ item }) => <BranchDetail detail={item} />}
      contentContainerStyle={style.list}
    />
  )
}

const useStyle = makeStyle(({ isTablet, formWidth }) => ({
  list: {
    gap: 16,
    paddingTop: 8,
    paddingBottom: 32,
    ...(isTablet ? { width: formWidth, alignSelf: 'center' } : { paddingHorizontal: 20 }),
  },
}))
