/** The print format that a trade starts with, when the screen offers it. */
export const tradePaper = (
  paper: string | null | undefined,
  formats: readonly { value: string }[],
): string => formats.find(({ value }) => value === paper)?.value ?? 'A4'
