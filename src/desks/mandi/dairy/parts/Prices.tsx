/*
 * Lets the desk set what a kilogram of fat and of SNF is worth in cow and in buffalo milk. Prices
 * loads the settings, and Form starts from them and sends all four prices back in one PUT.
 */
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { getDairySettings, saveDairySettings } from '../client'
import { PRICES } from '../rules/boxes'
import type { DairyPrices } from '../rules/milk'

export function Prices() {
  const load = useLoad(getDairySettings, [])
  return (
    <Answer load={load} rows={3}>
      {(prices) => <Form prices={prices} />}
    </Answer>
  )
}

/**
 * A component of its own, because its useDeskForm call takes the loaded prices as its start and a
 * hook can't be called inside the render function of Answer.
 */
function Form({ prices }: { prices: DairyPrices & { updatedAt?: string } }) {
  const form = useDeskForm({
    sends: 'PUT /dairy/settings',
    record: 'prices',
    fields: PRICES,
    start: prices,
    began: prices.updatedAt,
    doing: tr('change milk prices'),
    // A price without a value goes out as 0, which pricesOf counts as no price. With both prices
    // of a milk at 0, its rate has to be typed for each entry.
    send: (typed, keyed) =>
      saveDairySettings(
        {
          cowFatPaise: typed.cowFatPaise ?? 0,
          cowSnfPaise: typed.cowSnfPaise ?? 0,
          buffaloFatPaise: typed.buffaloFatPaise ?? 0,
          buffaloSnfPaise: typed.buffaloSnfPaise ?? 0,
        },
        keyed,
      ),
  })
  return (
    <>
      <Note whole>
        {tr(
          'Milk is priced by the kilogram of fat and of SNF in it. One litre of milk weighs about 1.03 kg. Leave a milk at 0 to type the rate for each entry yourself.',
        )}
      </Note>
      <Boxes
        of={form}
        names={['cowFatPaise', 'cowSnfPaise', 'buffaloFatPaise', 'buffaloSnfPaise']}
      />
      <FormFoot
        form={form}
        label={tr('Keep the prices')}
        saved={tr('Prices kept. They apply to milk recorded from now on.')}
      />
    </>
  )
}
