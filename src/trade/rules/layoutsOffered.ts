/** The layouts that a test lets through, and those that are wanted in any case, in their order. */
export const layoutsOffered = <Layout extends { readonly value: string }>(
  layouts: readonly Layout[],
  allowed: (value: string) => boolean,
  ...always: readonly (string | null | undefined)[]
): Layout[] => layouts.filter(({ value }) => allowed(value) || always.includes(value))
