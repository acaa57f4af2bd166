/*
 * Shows the pieces of a document screen inside one DocFrame: filter chips, rows of a list, lines
 * that can be edited, lines as they were saved, and the totals with their buttons at the side. The
 * amounts are written by hand and not worked out from the lines. The chosen chip and one editable
 * row are the only state.
 */
import { useState } from 'react'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { ChoiceBox } from '#/ui/doc/ChoiceBox'
import { DocFrame } from '#/ui/doc/DocFrame'
import { DocRow } from '#/ui/doc/DocRow'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { LineRow } from '#/documents/parts/LineRow'
import { Note } from '#/ui/doc/Note'
import type { DocLineRow } from '#/documents/rules/docLine'
import { Section } from '#/ui/doc/Section'
import { ServerLines } from '#/documents/parts/ServerLines'
import { Totals } from '#/ui/doc/Totals'

/**
 * Money is in paise and the rate in hundredths of a percent, and the numbers agree: 12.5 × 38,000
 * is 475,000, 18% of it is 85,500, and together they make 560,500, which is ₹5,605.00.
 */
const saved = {
  id: '1',
  sourceName: 'UltraTech cement 50 kg',
  quantity: '12.500',
  unit: 'BAG',
  gstRateBps: 1800,
  unitPricePaise: 380_00,
  lineTotalPaise: 560_500,
}

export function DocPieces() {
  const [filter, setFilter] = useState('open')
  // Both editable lines draw on this one row, so a quantity typed in either shows in both. The
  // second lays its own productId, name, description and noRate over it, and edits do not change
  // those there. Each edit is merged into the latest row, so fields that it does not name are
  // kept.
  const [row, setRow] = useState<DocLineRow>({
    productId: 'p1',
    name: 'River sand, washed',
    unit: 'TON',
    qty: '2.5',
    rate: '',
    description: 'Delivered at the site gate',
  })
  // The totals have to be kept in step by hand: 950,000 + 171,000 − 40 is 1,120,960 paise, with
  // the tax at 18%.
  return (
    <DocFrame
      title="Estimates"
      sub="4 open"
      onBack={() => {}}
      online
      action={{ label: 'New', onPress: () => {} }}
      side={
        <>
          <Totals taxable={950_000} tax={171_000} roundOff={-40} total={1_120_960} />
          <BtnRow>
            <Btn label="Save" flex={2} />
            <Btn label="Share" kind="ghost" flex={1} />
            <Btn label="Cancel" kind="danger" flex={1} />
          </BtnRow>
        </>
      }
    >
      <Chips
        options={[
          ['all', 'All'],
          ['open', 'Waiting'],
          ['accepted', 'Accepted'],
          ['declined', 'Declined'],
          ['converted', 'Made into a bill'],
        ]}
        value={filter}
        onChange={setFilter}
      />
      <DocRow
        title="Patel Construction"
        sub="EST/26-27/0042 · 05 Mar 2026"
        amount="₹1,24,500.00"
        tag={{ label: 'Sent', tone: 'wait' }}
        onPress={() => {}}
      />
      <DocRow title="Asha Desai" amount="₹5,605.00" tag={{ label: 'Accepted', tone: 'done' }} />
      <Section>CUSTOMER</Section>
      <ChoiceBox text="Patel Construction" hint="Choose customer" onPress={() => {}} />
      <Section>ITEMS</Section>
      <Card>
        <LineRow
          hasGst
          first
          rate
          usuallyInclusive={false}
          disabled={false}
          row={row}
          onEdit={(_, values) => setRow((now) => ({ ...now, ...values }))}
        />
        <LineRow
          hasGst
          first={false}
          rate
          usuallyInclusive
          disabled={false}
          row={{ ...row, productId: 'p2', name: 'Grit', description: undefined, noRate: true }}
          onEdit={(_, values) => setRow((now) => ({ ...now, ...values }))}
        />
      </Card>
      <Input placeholder="Valid until YYYY-MM-DD" />
      <Section>SAVED</Section>
      <ServerLines lines={[saved, { ...saved, id: '2', priceIncludesTax: true }]} />
      <Card gap={5}>
        <KV label="Valid until" value="31 Mar 2026" />
      </Card>
      <Note>The customer can accept it from the link.</Note>
    </DocFrame>
  )
}
