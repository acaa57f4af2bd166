/** Cotton, jute, tobacco and jaggery. */
const HEADINGS: ReadonlySet<string> = new Set([
  '5201',
  '5202',
  '5203',
  '5301',
  '5302',
  '5303',
  '2401',
  '1701',
])

/** Whether an item can be what a farmer brings; one without a code is taken at its word. */
export function isProduceHsn(code: string | null | undefined): boolean {
  const digits = (code ?? '').replace(/\D/g, '')
  if (digits.length < 2) return true
  const chapter = Number(digits.slice(0, 2))
  return (chapter >= 1 && chapter <= 14) || chapter === 23 || HEADINGS.has(digits.slice(0, 4))
}
