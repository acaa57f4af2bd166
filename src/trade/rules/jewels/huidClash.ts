interface Piece<Key> {
  key: Key
  huid: string | null | undefined
  qty: string
}

/** "twice": the number is on two lines. "many": one number is to stand for more than one piece. */
export type HuidClash = 'twice' | 'many'

const codeOf = ({ huid }: Pick<Piece<unknown>, 'huid'>): string => (huid ?? '').trim().toUpperCase()

/** A HUID is engraved on one piece: lines that would sell it differently. */
export function huidClash<Key>(lines: readonly Piece<Key>[]): Map<Key, HuidClash> {
  const times = new Map<string, number>()
  for (const line of lines) times.set(codeOf(line), (times.get(codeOf(line)) ?? 0) + 1)
  const clashes = new Map<Key, HuidClash>()
  for (const line of lines) {
    const code = codeOf(line)
    if (code === '') continue
    if ((times.get(code) ?? 0) > 1) clashes.set(line.key, 'twice')
    else if (Number(line.qty.trim()) !== 1) clashes.set(line.key, 'many')
  }
  return clashes
}

/** "tag": one that stands for more than one piece, or is on two lines. */
export type PieceClash = HuidClash | 'tag'

/** A HUID is engraved on one piece, and a tag hangs on one: lines that would sell either differently. */
export function pieceClash<Key>(
  lines: readonly (Piece<Key> & { tagNo: string | null | undefined })[],
): Map<Key, PieceClash> {
  const tags = huidClash(lines.map(({ key, tagNo, qty }) => ({ key, huid: tagNo, qty })))
  return new Map([...[...tags.keys()].map((key) => [key, 'tag'] as const), ...huidClash(lines)])
}
