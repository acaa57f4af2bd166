/*
 * Lists the units that a subscriber holds and, while `open` is set, lets staff take one back or
 * give out another from stock. Two loads feed it, one for the subscriber's own units and one for
 * the stock. Pressing a button, picking a chip or scanning a serial only stores a unit in state,
 * and that stored unit is what brings up the matching form. The forms report back through
 * `onNote`.
 */
import { useState } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { ScanButton } from '#/devices/scan/ScanButton'
import { useCanScan } from '#/devices/scan/useCanScan'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { cleanScan, scanOutcome } from '#/ui/reader/rules/scan'
import { Words } from '#/ui/Words'
import { ActRow } from '../../parts/ActRow'
import type { CardProps } from '../../parts/deskProps'
import type { CableUnit } from '../../rules/cableDesk'
import { unitKindWord } from '../../rules/cableWords'
import { enrolmentDevices, listCableDevices } from '../client'
import { GiveForm, TakeBackForm } from './UnitForms'
import { sinceWhen } from './unitFacts'

/** The boxes that a subscriber has, and one more for them. */
export function SubscriberUnits({ e: { id, customerName }, open, onNote }: CardProps) {
  const load = useLoad(() => enrolmentDevices(id), [id])
  // Stock is fetched only while giving is possible; with `open` unset there is no loader at all.
  // It is the whole list, since the narrowing happens on the device in Stock.
  const stock = useLoad(open ? () => listCableDevices({ status: 'IN_STOCK' }) : null, [open])
  // The unit whose take-back form is showing; null means no form. `given` works the same way for
  // giving out.
  const [back, setBack] = useState<CableUnit | null>(null)
  const [given, setGiven] = useState<CableUnit | null>(null)
  return (
    <>
      <Section>{tr('Boxes and routers')}</Section>
      <Card gap={6}>
        <Answer load={load} rows={1}>
          {({ items }) =>
            items.length === 0 ? (
              <Words>{tr('No unit with this subscriber.')}</Words>
            ) : (
              items.map((unit, at) => (
                <ActRow
                  key={unit.id}
                  first={at === 0}
                  title={unit.serial}
                  sub={dotted([tr(unitKindWord(unit.kind)), unit.model, sinceWhen(unit)])}
                >
                  {open && (
                    <Btn kind="ghost" label={tr('Take back')} onPress={() => setBack(unit)} />
                  )}
                </ActRow>
              ))
            )
          }
        </Answer>
        {open && (
          <Answer load={stock} rows={1}>
            {({ items }) => (items.length > 0 ? <Stock items={items} onPick={setGiven} /> : null)}
          </Answer>
        )}
      </Card>
      {back && <TakeBackForm unit={back} onClose={() => setBack(null)} onDone={onNote} />}
      {given && (
        <GiveForm
          unit={given}
          subscriber={{ id, name: customerName ?? '' }}
          onClose={() => setGiven(null)}
          onDone={onNote}
        />
      )}
    </>
  )
}

/**
 * Serves twice: it caps the chips, and the search box appears only when the stock is larger. With
 * 20 units all fit and there is no box; with 21 there is one.
 */
const MOST_SHOWN = 20

interface StockProps {
  items: readonly CableUnit[]
  onPick: (unit: CableUnit) => void
}

/** A new carton has hundreds of them: those that fit what was typed are shown. */
function Stock({ items, onPick }: StockProps) {
  const [search, setSearch] = useState('')
  const canScan = useCanScan()
  // Typed text gets the same cleaning as a scanned code, and both sides are put in upper case, so
  // 'ab1' finds 'XAB12'. If nothing is left after cleaning, every unit matches and the first 20
  // are shown.
  const asked = cleanScan(search).toUpperCase()
  const found = items.filter(({ serial, model }) =>
    [serial, model ?? ''].some((text) => text.toUpperCase().includes(asked)),
  )
  return (
    <>
      {canScan && <FormLabel>{tr('Scan the box serial')}</FormLabel>}
      <ScanButton
        compact
        onCode={(typed) => {
          // A scan is looked up in all of `items`, not in the filtered chips, so text left in the
          // search box cannot hide a unit. It goes by serial alone, while typing also matches the
          // model.
          const code = cleanScan(typed)
          const outcome = scanOutcome(items, code, ({ serial }) => [serial])
          // Null stands for no single match and nothing is picked. Otherwise the unit goes to the
          // parent, and its serial is handed back to the button.
          if (outcome.kind !== 'found') return null
          onPick(outcome.row)
          return outcome.row.serial
        }}
        miss={(code) => trf('No unit in stock has the serial {0}.', cleanScan(code))}
      />
      <FormLabel>{tr('Give a unit from stock')}</FormLabel>
      {items.length > MOST_SHOWN && (
        <Input placeholder={tr('Serial or model')} value={search} onChangeText={setSearch} />
      )}
      <Chips
        options={[
          ['', tr('— pick a unit —')],
          ...found
            .slice(0, MOST_SHOWN)
            .map(({ id, serial, kind }) => [id, dotted([serial, tr(unitKindWord(kind))])] as const),
        ]}
        value=""
        onChange={(id) => {
          // The first chip, '— pick a unit —', has an id that belongs to no unit, so choosing it
          // finds nothing and does nothing. The chips hold no choice of their own: `value` stays
          // fixed and the pick lives in the parent.
          const unit = items.find((one) => one.id === id)
          if (unit) onPick(unit)
        }}
      />
    </>
  )
}
