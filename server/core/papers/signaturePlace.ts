/** What the signer looks for, and replaces by where the signed bytes lie. */
const RANGE = '/**********'

/** In bytes: a certificate with those above it. */
const ROOM = 16_384

interface PdfObject {
  id: number
  /** Its dictionary, without what encloses it. */
  inside: string
}

function objectNamed(pdf: string, id: number): PdfObject {
  const text = new RegExp(`(?:^|\\n)${id} 0 obj\\s*<<([\\s\\S]*?)>>\\s*endobj`).exec(pdf)?.[1]
  if (text === undefined) throw new Error(`This PDF has no object ${id}`)
  return { id, inside: text }
}

const referenceIn = (text: string, name: string): number =>
  Number(new RegExp(`/${name}\\s*\\[?\\s*(\\d+) 0 R`).exec(text)?.[1])

function firstPage(pdf: string, pages: number): PdfObject {
  const node = objectNamed(pdf, pages)
  return /\/Kids\b/.test(node.inside) ? firstPage(pdf, referenceIn(node.inside, 'Kids')) : node
}

const withNote = (page: string, note: string): string =>
  /\/Annots\s*\[/.test(page)
    ? page.replace(/\/Annots\s*\[/, `$&${note} `)
    : `${page}\n/Annots [${note}]`

/** "D:20261223061500Z" */
const pdfTime = (time: Date): string => `D:${time.toISOString().replace(/\D/g, '').slice(0, 14)}Z`

/**
 * The same PDF with an empty place for a signature after its end, as the format wants it: what was there
 * before stays byte for byte. Only for files that list their objects in plain text, as ours do.
 */
export function withSignaturePlace(file: Uint8Array, time: Date): Buffer {
  const pdf = Buffer.from(file).toString('latin1')
  const trailer = /trailer\s*<<([\s\S]*?)>>\s*startxref\s+(\d+)/.exec(pdf.slice(-2000))
  const [, entries = '', start = ''] = trailer ?? []
  const size = Number(/\/Size (\d+)/.exec(entries)?.[1])
  const root = objectNamed(pdf, referenceIn(entries, 'Root'))
  const page = firstPage(pdf, referenceIn(root.inside, 'Pages'))
  const [signature, field] = [size, size + 1]
  const range = [RANGE, RANGE, RANGE].join(' ')

  const objects = [
    {
      id: signature,
      inside: `/Type /Sig /Filter /Adobe.PPKLite /SubFilter /adbe.pkcs7.detached
/ByteRange [0 ${range}] /Contents <${'0'.repeat(ROOM * 2)}> /M (${pdfTime(time)})`,
    },
    {
      id: field,
      inside: `/Type /Annot /Subtype /Widget /FT /Sig /T (Signature) /V ${signature} 0 R /F 132
/Rect [0 0 0 0] /P ${page.id} 0 R`,
    },
    { id: page.id, inside: withNote(page.inside, `${field} 0 R`) },
    { id: root.id, inside: `${root.inside}\n/AcroForm <</SigFlags 3 /Fields [${field} 0 R]>>` },
  ]
  let text = `${pdf.trimEnd()}\n`
  const places = objects.map(({ id, inside }) => {
    const at = text.length
    text += `${id} 0 obj\n<<${inside}>>\nendobj\n`
    return `${id} 1\n${String(at).padStart(10, '0')} 00000 n \n`
  })
  const table = text.length
  const others = entries.replace(/\/Size \d+/, `/Size ${size + 2}`)
  text += `xref\n${places.join('')}trailer\n<<${others} /Prev ${start}>>\nstartxref\n${table}\n%%EOF`
  return Buffer.from(text, 'latin1')
}
