/*
 * Draws a searchable list of tests to tick. The parent owns `picked`; this part owns only the
 * search text, and each tick sends a whole new list of names up through `onChange`. TestRow is
 * memoized and gets a `toggle` that never changes, so a tick redraws just the row whose `isOn` has
 * changed.
 */
import { memo, useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { PickRow } from '#/ui/signin/PickRow'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { LabTest } from '../rules/sample'

interface TestPicksProps {
  tests: readonly LabTest[]
  picked: readonly string[]
  onChange: (picked: readonly string[]) => void
}

/** The tests of the list. A lab has hundreds of them: a tick draws its own row alone. */
export function TestPicks({ tests, picked, onChange }: TestPicksProps) {
  const [search, setSearch] = useState('')
  const wanted = search.trim().toLowerCase()
  // Searches the full list before it is cut to the first rows, so a test far down is still found.
  const found = useMemo(
    () => tests.filter(({ name }) => name.toLowerCase().includes(wanted)),
    [tests, wanted],
  )
  const { first, more } = useFirst(found, 40)
  // Works on `picked`, not on the rows found, so ticks hidden by a search are kept.
  const toggle = useStable((name: string) =>
    onChange(picked.includes(name) ? picked.filter((one) => one !== name) : [...picked, name]),
  )
  return (
    <>
      <Input placeholder={tr('Find a test')} value={search} onChangeText={setSearch} />
      {first.map((test) => (
        <TestRow key={test.name} test={test} isOn={picked.includes(test.name)} onToggle={toggle} />
      ))}
      {more}
    </>
  )
}

/** The same function for every drawing, which does what the latest one says. */
function useStable<Input>(run: (input: Input) => void): (input: Input) => void {
  const latest = useRef(run)
  useEffect(() => {
    latest.current = run
  })
  // Reads the ref at the time of the call. An inline function would be new at each drawing and
  // defeat the memo on TestRow. Call it from events only: during a drawing the ref still holds the
  // previous function.
  return useCallback((input) => latest.current(input), [])
}

interface TestRowProps {
  test: LabTest
  isOn: boolean
  onToggle: (name: string) => void
}

const TestRow = memo(function TestRow({ test, isOn, onToggle }: TestRowProps) {
  const t = useTheme()
  const words = dotted([test.name, test.sample, formatPaise(test.ratePaise)])
  return (
    <PickRow
      on={isOn}
      onToggle={() => onToggle(test.name)}
      label={words}
      style={{ paddingVertical: 10 }}
    >
      <Text
        style={{ flex: 1, fontFamily: fonts.medium, fontSize: textSize.body, color: t.textPrimary }}
      >
        {words}
      </Text>
    </PickRow>
  )
})
