/*
 * Shows the text component in its weights, sizes and scale, with Latin, Chinese and emoji
 * characters mixed in some samples to compare how they sit on a line.
 */
import { Text } from '@/ui/Text'
import type { KitSample } from './samples'

/**
 * `as const` keeps the literal types, which a plain `string[]` would lose for the `variant` prop.
 */
const VARIANTS = ['regular', 'semi-bold', 'bold', 'extra-bold', 'black'] as const

export const samples: KitSample[] = [
  { name: 'Plain', render: () => <Text>HK$ 50,000</Text> },
  {
    name: 'Half as large again',
    render: () => (
      <Text size={16} scale={1.5}>
        HK$ 50,000
      </Text>
    ),
  },
  {
    name: 'Weights',
    render: () =>
      VARIANTS.map(variant => (
        <Text key={variant} variant={variant} size={18}>
          {variant}: HK$ 50,000 貸款申請 🚀
        </Text>
      )),
  },
  {
    name: 'Sizes',
    render: () =>
      [9, 12, 14, 16, 24, 32].map(size => (
        <Text key={size} size={size}>
          {size}: Tallyra 即時批核
        </Text>
      )),
  },
]
