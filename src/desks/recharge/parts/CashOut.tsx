import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'

import { closeRechargeDay } from '../client'
import { COUNT } from '../rules/boxes'
import type { RechargeClose } from '../rules/job'

const signed = (paise: number): string => `${paise < 0 ? '−' : ''}${formatPaise(Math.abs(paise))}`

interface CashOutProps {
  close: RechargeClose | null
  /** What the till is taken to have begun with, unless somebody says otherwise. */
  openingCashPaise: number
}

/** What lies in the till at the end of the day, beside what should. */
export function CashOut({ close, openingCashPaise }: CashOutProps) {
  const form = useDeskForm({
    sends: 'PUT /recharge/close',
    record: 'new',
    fields: COUNT,
    doing: tr('close the day'),
    isEntry: true,
    // What the screen shows may be an older day's copy.
    send: ({ openingCashPaise: typedPaise, countedCashPaise }, keyed) =>
      closeRechargeDay(
        { day: todayIso(), countedCashPaise, openingCashPaise: typedPaise ?? undefined },
        keyed,
      ),
  })
  return (
    <>
      <TextBox
        {...form.of('openingCashPaise')}
        placeholder={openingCashPaise > 0 ? tr('Was it different this morning?') : undefined}
      />
      <TextBox {...form.of('countedCashPaise')} />
      <FormFoot form={form} label={tr('Save the cash-out')} />
      {close && (
        <Note>
          {trf(
            'Saved: counted {0}, expected {1}, difference {2}',
            formatPaise(close.countedCashPaise),
            formatPaise(close.expectedCashPaise),
            signed(close.differencePaise),
          )}
        </Note>
      )}
    </>
  )
}
