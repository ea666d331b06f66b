import { useState, useSyncExternalStore } from 'react'
import type { ViewStyle } from 'react-native'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'

/** Counts how often controls are rendered, without changing them. */
export class RenderCounter {
  private counts: Record<string, number> = {}
  private listeners = new Set<() => void>()

  /** Returns a style that counts: it is read whenever its view is rendered. */
  probe(name: string): ViewStyle {
    const count = () => this.count(name)
    return {
      get zIndex() {
        count()
        return undefined
      },
    }
  }

  private count(name: string) {
    this.counts = { ...this.counts, [name]: (this.counts[name] ?? 0) + 1 }
    queueMicrotask(() => this.listeners.forEach(listener => listener()))
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }

  read = () => this.counts
}

/** Returns the same counter in every render. */
export const useRenderCounter = () => useState(() => new RenderCounter())[0]

/** Shows how often all fields together and each single one were rendered. */
export function RenderCount({ of }: { of: RenderCounter }) {
  const counts = useSyncExternalStore(of.subscribe, of.read, of.read)
  const sum = Object.values(counts).reduce((total, count) => total + count, 0)
  return (
    <Text size={10} color={COLORS.gray_700} align="center" testID="redraws">
      {`Drawn ${sum}: ${Object.values(counts).join(' ')}`}
    </Text>
  )
}
