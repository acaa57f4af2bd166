/*
 * Folds the further series away under a heading that carries their count. Pressing the heading
 * opens an explanation and one OtherRow for each series; presets, online and onSaved are handed on
 * to the rows untouched.
 */
import { useState } from 'react'
import { Pressable, Text } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { usePlate } from '#/ui/surfaces/plate'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { FormatPreset, SeriesRow } from '#/settings/business/rules/numbering'
import { OtherRow } from './OtherRow'

interface OtherSeriesProps {
  rows: readonly SeriesRow[]
  presets: readonly FormatPreset[]
  online: boolean
  onSaved: () => Promise<void>
}

/**
 * All three parts are needed, as the same series can come back in another year. A row that returns
 * from a save with a different series gets a new key, and its OtherRow starts afresh.
 */
const keyOf = ({ documentType, series, fiscalYear }: SeriesRow): string =>
  [documentType, series, fiscalYear].join(' ')

/** The series beside those that each kind of document has now; few shops ever need them. */
export function OtherSeries({ rows, ...more }: OtherSeriesProps) {
  const t = useTheme()
  const plate = usePlate()
  // Rows are mounted just while the list is open. Each keeps its typed values itself, so closing
  // the list drops what was not saved.
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={{ minHeight: 44, justifyContent: 'center' }}
      >
        <Text style={[{ fontFamily: fonts.semibold, fontSize: 13, color: t.accentInk }, plate]}>
          {`${isOpen ? '▾' : '▸'} ${trf('Other series and earlier years ({0})', rows.length)}`}
        </Text>
      </Pressable>
      {isOpen && (
        <>
          <Body dim style={{ marginBottom: 10 }}>
            {tr(
              'This is the series printed on your documents. It is not the device prefix Orvanta adds when two counters bill at once — that one is issued by the server so two tills can never produce the same number.',
            )}
          </Body>
          {rows.map((row) => (
            <OtherRow key={keyOf(row)} row={row} {...more} />
          ))}
        </>
      )}
    </>
  )
}
