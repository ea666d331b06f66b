import { Component, type ComponentProps } from 'react'
import type { KeepSelection as PhoneKeepSelection } from './KeepSelection'

/**
 * Shows a text field, and keeps its whole text selected when the text is reformatted. Browsers lose the selection then.
 */
export class KeepSelection extends Component<ComponentProps<typeof PhoneKeepSelection>> {
  private get element() {
    return this.props.input.current as unknown as HTMLInputElement | null
  }

  getSnapshotBeforeUpdate() {
    const { element } = this
    return (
      !!element?.value &&
      element === document.activeElement &&
      element.selectionStart === 0 &&
      element.selectionEnd === element.value.length
    )
  }

  componentDidUpdate(_props: unknown, _state: unknown, wasAllSelected: boolean) {
    if (wasAllSelected) this.element?.select()
  }

  render() {
    return this.props.children
  }
}
