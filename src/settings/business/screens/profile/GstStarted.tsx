/*
 * Tells what holds from the day GST began, using only the facts it is given. A composition shop
 * gets one sentence about its bills. Other shops also get the note on the ITC-01 last day and,
 * when billsSince is above zero, a warning about bills already made as bills of supply.
 */
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { itc01LastDay, itc01Note } from '#/settings/business/rules/itcScheme'
import { dayDigits } from '#/billing/dayDigits'
import type { StartedGst } from './useStartGst'

/** What changes from the day on which a shop's GST begins. */
export function GstStarted({ day, billsSince, isComposition }: StartedGst) {
  // This form is for the sentences only. The last day below is worked out from day itself, and put
  // into this form afterwards.
  const start = dayDigits(day)
  return (
    <>
      <Section>{tr('GST is on')}</Section>
      <Card>
        <Body strong>
          {isComposition
            ? trf(
                'Bills dated {0} or later carry your GSTIN and the composition line. Bills before it stay as they were.',
                start,
              )
            : trf(
                'Bills dated {0} or later are tax invoices. Bills before it stay bills of supply.',
                start,
              )}
        </Body>
        {!isComposition && <Body dim>{itc01Note(dayDigits(itc01LastDay(day)), trf)}</Body>}
      </Card>
      {!isComposition && billsSince > 0 && (
        <Note tone="warning">
          {trf(
            '{0} bills made on or after {1} were bills of supply. They stay as they are. The law lets you give revised tax invoices for them within one month of getting your certificate — ask your CA.',
            billsSince,
            start,
          )}
        </Note>
      )}
    </>
  )
}
