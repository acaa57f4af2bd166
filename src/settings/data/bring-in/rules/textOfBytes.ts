/** The letters 0x80 to 0x9F of old Windows files; the others are the same in Unicode. */
const WINDOWS = '€\x81‚ƒ„…†‡ˆ‰Š‹Œ\x8DŽ\x8F\x90‘’“”•–—˜™š›œ\x9DžŸ'

const AT_ONCE = 8192

function lettersOf(codes: Uint8Array | Uint16Array): string {
  let text = ''
  for (let at = 0; at < codes.length; at += AT_ONCE) {
    text += String.fromCharCode(...codes.subarray(at, at + AT_ONCE))
  }
  return text
}

/** Excel saves "Unicode text" in pairs of bytes, the mark at the start saying in which order. */
function utf16(bytes: Uint8Array, isLowFirst: boolean): string {
  const pairs = new Uint16Array((bytes.length >> 1) - 1)
  for (let at = 0; at < pairs.length; at++) {
    const [first = 0, second = 0] = [bytes[2 * at + 2], bytes[2 * at + 3]]
    pairs[at] = isLowFirst ? first + (second << 8) : (first << 8) + second
  }
  return lettersOf(pairs)
}

/** A text file as it was meant: whoever saved it in UTF-8, UTF-16 or the old Windows letters seldom says which. */
export function textOfBytes(bytes: Uint8Array): string {
  const [first, second] = bytes
  if (first === 0xff && second === 0xfe) return utf16(bytes, true)
  if (first === 0xfe && second === 0xff) return utf16(bytes, false)
  const text = new TextDecoder().decode(bytes)
  return text.includes('\uFFFD')
    ? lettersOf(bytes).replace(
        /[\x80-\x9F]/g,
        (letter) => WINDOWS[letter.charCodeAt(0) - 0x80] ?? '',
      )
    : text
}

/**
 * Hindi and Gujarati of before Unicode, which reads ÏÚÌ for राम. No word that is meant in these letters has three of them
 * in a row.
 */
export const isInOldLetters = (text: string): boolean => /[À-ÿ]{3}/.test(text)
