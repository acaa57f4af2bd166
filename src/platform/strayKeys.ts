/** A phone keeps its keys in the field that is being typed in: a tap on a button does not take them. */
export const onStrayKeys =
  (_take: (key: string) => void, _isOver?: boolean): (() => void) =>
  () => {}
