import type { PickedFile } from '#/platform/pickFile.types'
import { toBase64 } from '#/devices/print/chunks'
import { textOfBytes } from '#/settings/data/bring-in/rules/textOfBytes'

const TABLES = ['text/csv', 'text/comma-separated-values', 'text/plain', 'application/octet-stream']
const EXCEL = [
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'application/vnd.ms-excel',
]
/** Many phones know no type for what is to be chosen here. */
const ANY = '*/*'

/** Few open the picker: the screens that could are drawn without it. */
const pickFile = async (types: readonly string[], limit?: number) =>
  (await import('#/platform/pickFile')).pickFile(types, limit)

/** Null when the user changes their mind; so with the others. */
export async function pickTextFile(): Promise<{ name: string; text: string } | null> {
  const file = await pickFile([...TABLES, 'application/json'])
  return file === null || file === 'too-big'
    ? null
    : { name: file.name, text: textOfBytes(file.bytes) }
}

/** @param limit the largest size in bytes that is read */
export async function pickBinaryFile(
  limit: number,
): Promise<{ name: string; base64: string; size: number } | 'too-big' | null> {
  const types = ['application/x-pkcs12', 'application/pkcs12', 'application/octet-stream', ANY]
  const file = await pickFile(types, limit)
  if (file === null || file === 'too-big') return file
  return { name: file.name, base64: toBase64(file.bytes), size: file.bytes.length }
}

export const pickStatementFile = (limit: number): Promise<PickedFile | 'too-big' | null> =>
  pickFile([...TABLES, 'application/csv', ...EXCEL, ANY], limit)
