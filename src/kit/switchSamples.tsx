/*
 * Shows the switch with fixed props and with an owner. `Owned` keeps the state and flips it when
 * pressed; the other samples pass no handler.
 */
import { useState } from 'react'
import { Switch } from '@/ui/OnOffSwitch'
import type { KitSample } from './samples'

function Owned() {
  const [isOn, setOn] = useState(false)
  return <Switch aria-label="Owned" switchOn={isOn} onPress={() => setOn(!isOn)} />
}

export const samples: KitSample[] = [
  { name: 'Switch, off', render: () => <Switch aria-label="Off" /> },
  { name: 'Switch, on', render: () => <Switch aria-label="On" switchOn /> },
  { name: 'Switch, its owner follows', render: () => <Owned /> },
]
