const TURN = 0x0112

/** How a JPEG is to be turned, as its camera has noted; 1 where it stands upright. */
function turnOf(photo: Uint8Array): number {
  const view = new DataView(photo.buffer, photo.byteOffset, photo.byteLength)
  // Notes stand before the picture, one after another.
  for (let at = 2; view.getUint8(at) === 0xff && view.getUint8(at + 1) !== 0xda;) {
    const isExif = view.getUint8(at + 1) === 0xe1 && view.getUint32(at + 4) === 0x45786966
    if (isExif) {
      const from = at + 10
      const isLittle = view.getUint8(from) === 0x49
      const table = from + view.getUint32(from + 4, isLittle)
      for (let entry = 0; entry < view.getUint16(table, isLittle); entry++) {
        const place = table + 2 + entry * 12
        if (view.getUint16(place, isLittle) === TURN) return view.getUint16(place + 8, isLittle)
      }
    }
    at += 2 + view.getUint16(at + 2)
  }
  return 1
}

const noteOf = (turn: number): number[] => [
  0xff,
  0xe1,
  0,
  34,
  0x45,
  0x78,
  0x69,
  0x66,
  0,
  0,
  0x4d,
  0x4d,
  0,
  42,
  0,
  0,
  0,
  8,
  0,
  1,
  TURN >> 8,
  TURN & 0xff,
  0,
  3,
  0,
  0,
  0,
  1,
  0,
  turn,
  0,
  0,
  0,
  0,
  0,
  0,
]

/**
 * The photo as the text reader takes it. That one looks for the note in the order of bytes of some
 * cameras alone: the portraits of all others were read lying on their side.
 */
export function withPlainTurn(photo: Uint8Array): Uint8Array<ArrayBuffer> {
  let turn = 1
  try {
    if (photo[0] === 0xff && photo[1] === 0xd8) turn = turnOf(photo)
  } catch {
    // A note that is cut off tells nothing.
  }
  const note = turn > 1 && turn <= 8 ? noteOf(turn) : []
  const noted = new Uint8Array(photo.length + note.length)
  noted.set(photo.subarray(0, 2))
  noted.set(note, 2)
  noted.set(photo.subarray(2), 2 + note.length)
  return noted
}
