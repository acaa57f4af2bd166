/** What a line is by its tax code, which decides whether goods can come back. */
interface CodedLine {
  hsnCode?: string | null | undefined
  sacCode?: string | null | undefined
}

const SERVICE_CODE = /^99\d{4}$/

const codesOf = ({ hsnCode, sacCode }: CodedLine) => ({
  hsn: hsnCode?.trim() ?? '',
  sac: sacCode?.trim() ?? '',
})

export function isServiceLine(line: CodedLine): boolean {
  const { hsn, sac } = codesOf(line)
  return (sac !== '' && hsn === '') || SERVICE_CODE.test(hsn)
}

export function codeLabel(line: CodedLine): string | undefined {
  const { hsn, sac } = codesOf(line)
  const isService = isServiceLine(line)
  const code = isService ? sac || hsn : hsn || sac
  return code ? `${isService ? 'SAC' : 'HSN'} ${code}` : undefined
}

export const noGoodsBack = (lines: readonly CodedLine[]): boolean =>
  lines.length > 0 && lines.every(isServiceLine)

/** A dish that was served does not go back on a shelf, whatever its code. */
export const noGoodsBackFor = (
  trade: string | null | undefined,
  lines: readonly CodedLine[],
): boolean => trade === 'restaurant' || noGoodsBack(lines)
