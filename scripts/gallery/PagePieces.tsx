/*
 * Draws a page of settings from the page kit: toggles, a segment, notes, fields, chips, buttons
 * and rows, many of them in several states. Local state drives the first toggle, the segment and
 * the unit chips; the rest is fixed and saves nothing. OpenSheet and OpenScanner draw this page
 * under their sheets, so a change here shows in their pictures too.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { Segment } from '#/ui/page/Segment'
import { ThemeStatusButton } from '#/ui/page/ThemeStatusButton'
import { ToggleRow } from '#/ui/page/ToggleRow'

/**
 * The red look of MRP comes from `danger` and not from a check of 28.505, so another number would
 * keep it.
 */
export function PagePieces() {
  // Has to be the first part of a pair in `items`, which hold value and label: 'month' marks
  // "Month", 'year' would mark "Financial year".
  const [view, setView] = useState('month')
  // Two rows read this value. The first can change it and the third is disabled but follows it, so
  // switching the rounding off also shows the disabled toggle in its off state. The row between
  // them stays false whatever is touched.
  const [on, setOn] = useState(true)
  // Just one unit of the list is active because each chip compares itself with this value: after a
  // touch on 'box', 'kg' goes off in the same render.
  const [pack, setPack] = useState('kg')
  return (
    <Page title="Billing rules" sub="Patel General Store" right={<ThemeStatusButton />}>
      <Section>Round-off</Section>
      <Card>
        <ToggleRow
          first
          label="Round bills to whole rupees"
          sub="The difference is shown on the bill as round-off."
          value={on}
          onChange={setOn}
        />
        <ToggleRow label="Ask for a customer on credit" value={false} onChange={() => {}} />
        <ToggleRow label="Print twice" value={on} disabled onChange={() => {}} />
      </Card>
      <Segment
        items={[
          ['day', 'Day'],
          ['month', 'Month'],
          ['year', 'Financial year'],
        ]}
        value={view}
        onChange={setView}
      />
      <Note>Rates change for new bills only. Bills already made keep theirs.</Note>
      <Note tone="accent">Your GSTIN is verified: 24ABCDE1234F1Z5.</Note>
      <Note tone="warning">3 items have no HSN code.</Note>
      <Section>New item</Section>
      <Card>
        <Field label="Name" defaultValue="Tata Salt 1 kg" />
        <Field label="HSN" placeholder="2501" hint="Four to eight digits" />
        <Field label="MRP" defaultValue="28.505" danger hint="Two decimals at most." />
        <Field label="Note" multiline placeholder="Shown on the bill" />
        <Chips>
          {['kg', 'pcs', 'litre', 'dozen', 'box'].map((unit) => (
            <Chip key={unit} label={unit} active={unit === pack} onPress={() => setPack(unit)} />
          ))}
          <Chip label="bag" active={false} disabled />
        </Chips>
        <Btn label="Save item" />
        <Btn label="Save item" busy />
        <Btn label="Save item" disabled />
        <Btn label="Delete item" danger />
        <View style={{ flexDirection: 'row', gap: 8, marginTop: 14 }}>
          <Btn label="Add another" ghost small />
          <Btn label="Remove" ghost danger small />
          <Btn label="Use" small />
        </View>
      </Card>
      <Card>
        <Row first onPress={() => {}}>
          <Body strong style={{ flex: 1 }}>
            Amul Butter 500 g
          </Body>
          <Body>₹ 275.00</Body>
        </Row>
        <Row>
          <View style={{ flex: 1 }}>
            <Body strong>Aashirvaad Atta 5 kg</Body>
            <Body dim>12 in stock</Body>
          </View>
          <Body>₹ 245.00</Body>
        </Row>
      </Card>
    </Page>
  )
}
