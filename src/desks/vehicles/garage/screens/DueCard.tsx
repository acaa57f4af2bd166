/*
 * Shows a vehicle that is due for a service, and lets the desk remind its customer and note how
 * that went. One form serves the reminded, booked and cleared marks: the word given to form.save
 * reaches send as the status. The WhatsApp button opens the message first and then saves the same
 * REMINDED mark as the button for it. Rights, connection and a usable phone number decide which of
 * these can be pressed.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { waLink, waNumber } from '#/money/messages'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Tag } from '#/ui/doc/Tag'
import { Body } from '#/ui/page/Body'
import { Boxes } from '#/desks/kit/Boxes'
import { useDesk } from '#/desks/kit/Desk'
import { Err } from '#/desks/kit/Err'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useMayDo } from '#/desks/kit/useMaySend'
import { MARK } from '../rules/boxes'
import { markServiceDue, type ServiceDueRow, type ServiceMark } from '../client'
import { km, reminderText } from '../rules/reminder'
import { useOpenBill } from '#/desks/kit/useOpenBill'

/**
 * Words the last mark: a count of 3 gives 'Reminded 3 times', a count of 1 just 'Reminded', and a
 * row without a mark 'Not reminded yet'.
 */
function followUpWords({ mark }: ServiceDueRow): string {
  if (mark?.status === 'REMINDED') {
    return mark.remindCount > 1
      ? trf('Reminded {0} times', String(mark.remindCount))
      : tr('Reminded')
  }
  return mark?.bookedOn ? trf('Booked in for {0}', fmtDay(mark.bookedOn)) : tr('Not reminded yet')
}

interface DueCardProps {
  row: ServiceDueRow
  shop: string
}

export function DueCard({ row, shop }: DueCardProps) {
  const { online } = useConnection()
  const openBill = useOpenBill()
  const { open } = useDesk()
  // A jobId decides where the lower button leads: to the job if there is one, otherwise to the
  // bill.
  const { regNo, invoiceId, jobId, customerPhone, dueAtKm, lastKm, lastKmDay } = row
  const number = row.invoiceNumber ?? '—'
  // Without a number that WhatsApp can use, the remind button is locked and a hint at the foot of
  // the card says why.
  const hasPhone = waNumber(customerPhone) !== null

  const sends = 'PUT /auto/service-due/mark'
  // Governs the marking boxes and buttons only. Somebody without this right can still open the
  // WhatsApp message.
  const mayMark = useMayDo(sends)
  const form = useDeskForm({
    sends,
    record: regNo,
    fields: MARK,
    isEntry: true,
    doing: tr('mark services'),
    // Sends just what suits the status, as spreading false adds nothing. The booked day goes only
    // with BOOKED, and the km with REMINDED or BOOKED, even when it is 0. So REMINDED with 20100
    // typed sends the status and kmNow, and leaves out a day that was also picked.
    send: ({ kmNow, bookedOn }, keyed, _, as) => {
      // The cast isn't checked, so the words given to form.save must stay within the statuses of
      // ServiceMark.
      const status = as as ServiceMark['status']
      return markServiceDue(
        {
          regNo,
          invoiceId,
          status,
          ...(status === 'BOOKED' && bookedOn && { bookedOn }),
          ...(status !== 'CLEARED' && kmNow !== null && { kmNow }),
        },
        keyed,
      )
    },
  })
  // The link has to open before the mark is saved, or a customer who got no message would be noted
  // as reminded. Opening is all that is known here: whether the message was then sent in WhatsApp
  // isn't reported back.
  const remind = async () => {
    try {
      await openLink(waLink(customerPhone, reminderText(row, fmtDay(row.dueOn), shop)))
    } catch {
      // Returning here skips the save below, so the follow-up stays as it was.
      alert(tr('WhatsApp did not open'), tr('Is WhatsApp installed on this phone?'))
      return
    }
    // Goes through the form, so a km reading typed on the card is sent along and a failure shows
    // in the card's error line.
    if (mayMark) form.save('REMINDED')
  }
  // Keeps a second mark from starting while one is being saved. The WhatsApp button shares the
  // lock because its press can end in a save, while the button to the job or bill stays free.
  const locked = form.busy || !online
  // With only a make or a model this is that one word; with neither it is empty and its line is
  // left out.
  const vehicle = [row.make, row.model].filter(Boolean).join(' ')
  return (
    <Card gap={4} label={regNo}>
      <View style={styles.head}>
        <Body strong>{regNo}</Body>
        {row.overdue && <Tag label={tr('Overdue')} tone="bad" />}
        {row.dueBy === 'km' && <Tag label={tr('By km')} tone="wait" />}
      </View>
      {vehicle !== '' && <Body dim>{vehicle}</Body>}
      <KV label={tr('Customer')} value={row.customerName ?? tr('Customer')} />
      <KV
        strong
        label={tr('Service due on')}
        value={row.kmEstimated ? trf('About {0}', fmtDay(row.dueOn)) : fmtDay(row.dueOn)}
      />
      {dueAtKm !== null && <KV label={tr('Or at')} value={km(dueAtKm)} />}
      {dueAtKm !== null && lastKm !== null && (
        <KV
          label={tr('Last km')}
          value={trf('Last km {0} ({1})', km(lastKm), lastKmDay ? fmtDay(lastKmDay) : '—')}
        />
      )}
      <KV label={tr('Last visit')} value={fmtDay(row.lastVisit)} />
      <KV label={tr('Follow-up')} value={followUpWords(row)} />
      {mayMark && (
        <>
          <Boxes of={form} names={['kmNow']} />
          <BtnRow>
            <Btn
              flex={1}
              kind="ghost"
              label={tr('Mark reminded')}
              disabled={locked}
              onPress={() => form.save('REMINDED')}
            />
            {row.mark && (
              <Btn
                flex={1}
                kind="ghost"
                label={tr('Clear')}
                disabled={locked}
                onPress={() => form.save('CLEARED')}
              />
            )}
          </BtnRow>
          <Boxes of={form} names={['bookedOn']} />
          <BtnRow>
            <Btn
              flex={1}
              kind="ghost"
              label={tr('Booked in')}
              disabled={locked || form.values.bookedOn === null}
              onPress={() => form.save('BOOKED')}
            />
          </BtnRow>
        </>
      )}
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={jobId ? trf('Job {0}', number) : trf('Bill {0}', number)}
          onPress={() => (jobId ? open({ name: 'jobOrders', id: jobId }) : openBill(invoiceId))}
        />
        <Btn
          flex={1}
          label={tr('Remind on WhatsApp')}
          disabled={locked || !hasPhone}
          onPress={() => void remind()}
        />
      </BtnRow>
      <Err text={form.problem} />
      {!hasPhone && (
        <Body dim>
          {tr(
            'No mobile number is saved for this customer — add one on the customer to remind them.',
          )}
        </Body>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
})
