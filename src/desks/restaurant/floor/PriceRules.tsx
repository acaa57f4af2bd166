/*
 * Edits the price rules as one list and saves the whole of it at once. Stored rules become box
 * values through asTyped, asRule turns them back for the check and for the sentences under the
 * boxes, and send builds the request from the box values. PriceRules counts the saves and gives
 * the count to RulesForm as its key, so after a save and a refresh the form is built anew from the
 * rules in its props.
 */
import { useState } from 'react'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Rows } from '#/desks/kit/Rows'
import { change, other, time, words } from '#/desks/kit/rules/fields'
import { rows } from '#/desks/kit/rules/rows'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import type { RestArea } from '#/store/records/restaurant'
import { Chips } from '#/ui/doc/Chips'
import { Words } from '#/ui/Words'
import { saveFloorSettings } from '../client'
import { useSavedNote } from '../parts/useSavedNote'
import {
  PRICE_RULES_MAX,
  type PriceRule,
  priceRuleProblem,
  priceRuleText,
} from '../rules/priceRules'
import { minutesOfText, textOfMinutes } from '../rules/shopClock'

const RULES = {
  priceRules: rows(trk('Happy-hour and area prices'), {
    id: other<string>(''),
    name: words(trk('Rule name'), 60),
    areaId: other<string>(trk('Area')),
    from: time(trk('From time')),
    to: time(trk('To time')),
    adjustBps: change(trk('Change in percent')),
  }),
}

/** A rule as its boxes hold it: what is empty is left out. */
interface Typed {
  id?: string
  name?: string
  areaId?: string
  from?: string
  to?: string
  adjustBps?: number
}

/**
 * The tests are against null, so a fromMin of 0 still gets its text and is not taken for an empty
 * box.
 */
const asTyped = ({ id, name, areaId, fromMin, toMin, adjustBps }: PriceRule): Typed => ({
  id,
  name,
  adjustBps,
  ...(areaId !== null && { areaId }),
  ...(fromMin !== null && { from: textOfMinutes(fromMin) }),
  ...(toMin !== null && { to: textOfMinutes(toMin) }),
})

/**
 * Serves the check and the preview; what is sent is built in send. A missing adjustBps turns into
 * 0 here, so both callers look for undefined first, or an empty percentage would pass as a typed
 * 0.
 */
const asRule = ({ id = '', name = '', areaId, from, to, adjustBps = 0 }: Typed): PriceRule => ({
  id,
  name,
  areaId: areaId ?? null,
  fromMin: minutesOfText(from ?? ''),
  toMin: minutesOfText(to ?? ''),
  adjustBps,
})

/**
 * Gives the first problem or null. A list of exactly PRICE_RULES_MAX rules still passes.
 */
function problemIn(rules: readonly Typed[]): string | null {
  if (rules.length > PRICE_RULES_MAX) return trf('At most {0} price rules.', PRICE_RULES_MAX)
  if (rules.some(({ adjustBps }) => adjustBps === undefined)) {
    return tr('Type the percentage on every price rule.')
  }
  // One message at a time, from the first faulty rule in list order, even where several are wrong.
  const problem = rules.map((rule) => priceRuleProblem(asRule(rule))).find(Boolean)
  return problem ? tr(problem) : null
}

interface PriceRulesProps {
  rules: readonly PriceRule[]
  areas: readonly RestArea[]
  refresh: () => Promise<void>
}

/** What costs more or less, by the hour and by where one sits. */
export function PriceRules(props: PriceRulesProps) {
  // A new rule has its id once it was saved: the boxes begin with what the server keeps.
  const [saves, setSaves] = useState(0)
  // The note is held out here and not in RulesForm, so it outlives the change of key.
  const { note, tell } = useSavedNote()
  const onSaved = () => {
    // The count rises only when the refresh has resolved; a form rebuilt earlier would start from
    // the rules as they were before the save.
    void props.refresh().then(() => setSaves((count) => count + 1))
    tell()
  }
  return (
    <>
      <RulesForm key={saves} {...props} onSaved={onSaved} />
      {note}
    </>
  )
}

function RulesForm({ rules, areas, onSaved }: PriceRulesProps & { onSaved: () => void }) {
  const form = useDeskForm({
    sends: 'PUT /restaurant/floor/settings',
    record: 'prices',
    fields: RULES,
    start: { priceRules: rules.map(asTyped) },
    doing: tr('change prices'),
    check: ({ priceRules }) => problemIn(priceRules),
    // A rule without an id is sent without that key. The times go as the text of their boxes, not
    // as minutes, and an empty one goes as null.
    send: ({ priceRules }, keyed) =>
      saveFloorSettings(
        {
          priceRules: priceRules.map(
            ({ id, name = '', areaId = null, from = null, to = null, adjustBps = 0 }) => ({
              ...(id && { id }),
              name,
              areaId,
              from,
              to,
              adjustBps,
            }),
          ),
        },
        keyed,
      ),
    onSaved,
  })
  const typed: readonly Typed[] = form.values.priceRules ?? []
  // The empty string stands for every area among the chips, and onChange turns it back into null.
  const places = [
    ['', tr('Every area')],
    ...areas.map(({ id, name }) => [id, name] as const),
  ] as const
  return (
    <>
      <Rows {...form.of('priceRules')} addLabel={tr('+ Add a price rule')}>
        {(row) => {
          const area = row.of('areaId')
          row.of('id')
          return (
            <>
              <Boxes of={row} names={['name']} />
              <Chips
                options={places}
                value={area.value ?? ''}
                onChange={(id) => area.onChange(id || null)}
              />
              <Boxes of={row} names={['from', 'to', 'adjustBps']} />
            </>
          )
        }}
      </Rows>
      {typed.flatMap((one, at) => {
        const rule = asRule(one)
        // A rule that is half typed or has a problem gets no sentence.
        if (one.adjustBps === undefined || priceRuleProblem(rule)) return []
        const area = areas.find(({ id }) => id === rule.areaId)
        return [<Words key={at}>{priceRuleText(rule, area?.name)}</Words>]
      })}
      <FormFoot form={form} label={tr('Save price rules')} />
    </>
  )
}
