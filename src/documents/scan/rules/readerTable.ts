import type { WordBox } from './layoutRows'
import { centreOf, linesOf, slopeOf } from './textSlope'

export interface PhotoWords {
  words: readonly WordBox[]
  width: number
  height: number
  /** From 0 to 100: how sure the reader was. */
  confidence: number
}

const PAGE_LEVEL = '1'
const WORD_LEVEL = '5'

/** The reader's table: a line for the page, for its blocks, their lines and their words. */
function wordsIn(table: string): PhotoWords {
  const lines = new Map<string, number>()
  const words: WordBox[] = []
  const page = { width: 0, height: 0 }
  let sure = 0
  for (const row of table.split('\n')) {
    const [level, , block, paragraph, line, , x, y, w, h, confidence, text = ''] = row.split('\t')
    if (level === PAGE_LEVEL) Object.assign(page, { width: Number(w), height: Number(h) })
    if (level !== WORD_LEVEL || !text.trim()) continue
    const name = [block, paragraph, line].join(' ')
    const at = lines.get(name) ?? lines.size
    lines.set(name, at)
    const box = { x: Number(x), y: Number(y), w: Number(w), h: Number(h) }
    words.push({ ...box, text: text.trim(), line: at })
    sure += Number(confidence)
  }
  return { ...page, words, confidence: sure / Math.max(1, words.length) }
}

/** The boxes of a picture that was turned level, as they lie on the photo. */
function turnedBack({ words, ...page }: PhotoWords, slope: number): PhotoWords {
  const [cos, sin] = [Math.cos(slope), Math.sin(slope)]
  const [across, down] = [Math.abs(cos), Math.abs(sin)]
  const [midX, midY] = [page.width / 2, page.height / 2]
  return {
    ...page,
    words: words.map((word) => {
      const { cx, cy } = centreOf(word)
      const [right, below] = [cx - midX, cy - midY]
      const [w, h] = [word.w * across + word.h * down, word.w * down + word.h * across]
      return {
        ...word,
        w,
        h,
        x: midX + right * cos - below * sin - w / 2,
        y: midY + right * sin + below * cos - h / 2,
      }
    }),
  }
}

/** Lines that rise or fall by more are misread: the photo is then read again, turned level. */
const LEAST_TILT = 0.01

/**
 * The words of a photo, each with its place.
 * @param read the reader's table of the photo, turned by an angle in radians
 */
export async function readLevel(read: (turn: number) => Promise<string>): Promise<PhotoWords> {
  const first = wordsIn(await read(0))
  const slope = slopeOf(linesOf(first.words).map((line) => line.map(centreOf)))
  if (Math.abs(slope) < LEAST_TILT) return first
  const level = wordsIn(await read(-slope))
  return level.confidence > first.confidence ? turnedBack(level, slope) : first
}
