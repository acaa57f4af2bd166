export type PdfFonts = readonly [regular: string, bold: string]

const FIRST_PAGE = 5

/** Two decimals at most, and no exponent, which no PDF reader knows. */
export const pdfNumber = (value: number): string => String(Number(value.toFixed(2)))

/**
 * A PDF of pages that are drawn already. The text holds one character for each byte, so that its
 * offsets count characters.
 */
export function assemblePdf(
  pages: readonly string[],
  width: number,
  height: number,
  [regular, bold]: PdfFonts = ['Helvetica', 'Helvetica-Bold'],
): string {
  const kids = pages.map((_, i) => `${FIRST_PAGE + 2 * i} 0 R`).join(' ')
  const font = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`
  const pageOf = (content: number) =>
    `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${pdfNumber(width)} ${pdfNumber(height)}] ` +
    `/Resources << /Font << /F1 3 0 R /F2 4 0 R >> >> /Contents ${content} 0 R >>`
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Kids [${kids}] /Count ${pages.length} >>`,
    font(regular),
    font(bold),
    ...pages.flatMap((content, i) => [
      pageOf(FIRST_PAGE + 2 * i + 1),
      `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    ]),
  ]

  const parts = ['%PDF-1.4\n']
  let length = parts.join('').length
  const offsets = objects.map((body, i) => {
    const object = `${i + 1} 0 obj\n${body}\nendobj\n`
    const offset = length
    parts.push(object)
    length += object.length
    return `${String(offset).padStart(10, '0')} 00000 n \n`
  })
  const size = objects.length + 1
  return [
    ...parts,
    `xref\n0 ${size}\n0000000000 65535 f \n${offsets.join('')}`,
    `trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${length}\n%%EOF\n`,
  ].join('')
}
