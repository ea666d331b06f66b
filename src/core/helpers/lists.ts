/** What a list of choices shows for a value. Null without a list. */
export const getLabel = <Entry extends { value: unknown; label: unknown }>(
  list: readonly Entry[] | null | undefined,
  value: unknown,
): Entry['label'] | undefined | null => (list ? list.find(entry => entry.value === value)?.label : null)

export const getIcon = <Entry extends { value: unknown; icon: unknown }>(
  list: readonly Entry[] | null | undefined,
  value: unknown,
): Entry['icon'] | undefined | null => (list ? list.find(entry => entry.value === value)?.icon : null)
