/*
 * Lets the user pick one line of the bill of quantities, as chips for a short list and through a
 * searchable sheet for a long one. With 8 lines chips are drawn, with 9 the search. The caller
 * owns the chosen id; only the search text and the open sheet are kept here.
 */
import { useCallback, useMemo, useState } from 'react'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { ChoiceBox } from '#/ui/doc/ChoiceBox'
import { DocRow } from '#/ui/doc/DocRow'
import { SearchList } from '#/ui/doc/SearchList'
import { Sheet } from '#/ui/surfaces/Sheet'
import type { BoqLine } from '../types/project'

interface LinePickProps {
  lines: readonly BoqLine[]
  /** Its id; empty for none. */
  value: string
  onChange: (boqLineId: string) => void
}

/** More than these are found by their words, and not by pushing chips aside. */
const MOST_CHIPS = 8

const wordsOf = ({ lineNo, description }: BoqLine): string => `${lineNo}. ${description}`

/** A line of the bill of quantities. */
export function LinePick({ lines, value, onChange }: LinePickProps) {
  return lines.length <= MOST_CHIPS ? (
    <Chips
      options={lines.map((line) => [line.id, wordsOf(line)] as const)}
      value={value}
      onChange={onChange}
    />
  ) : (
    <LineSearch lines={lines} value={value} onChange={onChange} />
  )
}

function LineSearch({ lines, value, onChange }: LinePickProps) {
  const [isOpen, setOpen] = useState(false)
  const [search, setSearch] = useState('')
  // An id that matches no line, the empty one included, leaves this undefined, and the box shows
  // its hint.
  const picked = lines.find(({ id }) => id === value)
  const found = useMemo(() => {
    const sought = search.trim().toLowerCase()
    return lines.filter((line) => wordsOf(line).toLowerCase().includes(sought))
  }, [lines, search])
  const renderRow = useCallback(
    (line: BoqLine) => (
      <DocRow
        title={wordsOf(line)}
        onPress={() => {
          // Picking also clears the search, so the next opening lists everything. Closing the
          // sheet without a pick keeps the typed words.
          onChange(line.id)
          setOpen(false)
          setSearch('')
        }}
      />
    ),
    [onChange],
  )
  const hint = tr('Line of the bill of quantities')
  return (
    <>
      <ChoiceBox text={picked && wordsOf(picked)} hint={hint} onPress={() => setOpen(true)} />
      <Sheet tall visible={isOpen} title={hint} onClose={() => setOpen(false)}>
        <SearchList
          placeholder={tr('Find the work')}
          search={search}
          onSearch={setSearch}
          items={found}
          nothing={tr('No such work here.')}
          renderRow={renderRow}
        />
      </Sheet>
    </>
  )
}
