/*
 * Draws the editable card for one metal and purity, with the selling rate on its own line and the
 * buying and bullion rates side by side below it. The card keeps no state: each keystroke hands
 * the parent a copy of the row with one field replaced, and the boxes show whatever row comes
 * back. Rates stay as typed text, so a half-typed or wrong value remains in its box and is only
 * marked with the danger colour.
 */
import { View } from 'react-native'
import { rs } from '#/billing/moneySymbol'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { useTheme } from '#/ui/theme/theme'
import { purityAlias } from '#/trade/rules/jewels/purity'
import {
  isFilled,
  isGoodPurity,
  isGoodRate,
  metalWord,
  type RateKind,
  type RateRow,
} from '#/desks/jewellery/rules/rateRows'

interface RateRowCardProps {
  row: RateRow
  /** The purity is one that the board or the trade has; any other is typed. */
  isKnown: boolean
  online: boolean
  onChange: (row: RateRow) => void
}

/** What a gram of one metal and purity costs. */
export function RateRowCard({ row, isKnown, online, onChange }: RateRowCardProps) {
  const t = useTheme()
  const { purity } = row
  const metal = tr(metalWord(row.metal))
  const alias = purityAlias(row.metal, purity)
  // A known row carries metal, purity and, where there is one, the alias; an unknown row shows the
  // metal alone, because its purity is still being typed in the box beneath.
  const title = isKnown ? `${metal} ${purity}${alias ? ` · ${alias}` : ''}` : metal
  // The purity is judged only once isFilled accepts the row, so a row that it does not count as
  // filled shows no error.
  const isPurityWrong = isFilled(row) && !isGoodPurity(purity)
  // The kind is both the key read from the row and the key written back, so typing in one box
  // leaves the other two rates as they were.
  const box = (kind: RateKind, placeholder: string, label: string) => (
    <Input
      style={[{ flex: 1, minWidth: 0 }, !isGoodRate(row[kind]) && { borderColor: t.danger }]}
      placeholder={placeholder}
      aria-label={label}
      keyboardType="decimal-pad"
      editable={online}
      value={row[kind]}
      onChangeText={(text) => onChange({ ...row, [kind]: text })}
    />
  )
  // A wrong value here gets the border from box; the written hint further down goes by SELL alone.
  const other = (kind: RateKind, name: string) =>
    box(kind, `${name} (${rs()})`, trf('{0} {1} {2} a gram in rupees', metal, purity, name))
  return (
    <Card gap={8}>
      <Body strong>{title}</Body>
      {!isKnown && (
        <Input
          style={isPurityWrong && { borderColor: t.danger }}
          placeholder={tr('e.g. 20K')}
          name={trf('{0} purity', metal)}
          aria-label={trf('{0} purity', metal)}
          maxLength={10}
          autoCapitalize="characters"
          editable={online}
          value={purity}
          onChangeText={(text) => onChange({ ...row, purity: text.toUpperCase() })}
        />
      )}
      {!isKnown && isPurityWrong && (
        <Body style={{ color: t.danger }}>
          {tr('A purity is letters, digits or a dot, up to 10, like 20K or 925.')}
        </Body>
      )}
      <View style={{ flexDirection: 'row' }}>
        {box(
          'SELL',
          tr('Rate a gram (₹)'),
          purity
            ? trf('{0} {1} rate a gram in rupees', metal, purity)
            : trf('{0} rate a gram in rupees (new purity)', metal),
        )}
      </View>
      {!isGoodRate(row.SELL) && (
        <Body style={{ color: t.danger }}>
          {tr('Type the rate in rupees, like 12145 or 6850.50.')}
        </Body>
      )}
      <View style={{ flexDirection: 'row', gap: 8 }}>
        {other('BUY', tr('Buying rate'))}
        {other('BULLION', tr('Bullion rate'))}
      </View>
    </Card>
  )
}
