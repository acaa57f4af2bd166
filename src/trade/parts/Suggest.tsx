import { ChipRow } from './ChipRow'

const SHOWN = 8

interface SuggestProps {
  words: readonly string[]
  typed: string
  onPick: (word: string) => void
}

/** The words that go on from what is typed. */
export function Suggest({ words, typed, onPick }: SuggestProps) {
  const sought = typed.trim().toLowerCase()
  const fitting = words.filter((word) => {
    const offered = word.toLowerCase()
    return offered !== sought && offered.includes(sought)
  })
  return (
    <ChipRow
      items={fitting.slice(0, SHOWN).map((word) => ({ key: word, label: word }))}
      onPick={onPick}
    />
  )
}
