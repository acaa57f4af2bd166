import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { waLink, waNumber } from '#/money/messages'
import { ApiError } from '#/net/errors'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Tag } from '#/ui/doc/Tag'
import { DatePick } from '#/ui/form/DatePick'
import { Body } from '#/ui/page/Body'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { markServiceDue, type ServiceDueRow, type ServiceMark } from '../client'
import { km, reminderText } from '../rules/reminder'
import { openServerBill } from '#/sell/issued/openServerBill'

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
  onMarked: () => void
  onOpenInvoice: (id: string) => void
}

export function DueCard({ row, shop, onMarked, onOpenInvoice }: DueCardProps) {
  const { online } = useConnection()
  const [odometer, setOdometer] = useState('')
  const [day, setDay] = useState('')
  const [busy, setBusy] = useState(false)
  const { regNo, invoiceId, customerPhone, dueAtKm, lastKm, lastKmDay } = row
  const hasPhone = waNumber(customerPhone) !== null

  const mark = async (status: ServiceMark['status']) => {
    setBusy(true)
    try {
      await markServiceDue({
        regNo,
        invoiceId,
        status,
        ...(status === 'BOOKED' && { bookedOn: day }),
        ...(odometer && status !== 'CLEARED' && { kmNow: Number(odometer) }),
      })
      setOdometer('')
      setDay('')
      onMarked()
    } catch (error) {
      alert(
        tr('Could not save'),
        error instanceof ApiError ? error.message : tr('Something went wrong. Try again.'),
      )
    } finally {
      setBusy(false)
    }
  }
  const remind = async () => {
    try {
      await openLink(waLink(customerPhone, reminderText(row, fmtDay(row.dueOn), shop)))
    } catch {
      alert(tr('WhatsApp did not open'), tr('Is WhatsApp installed on this phone?'))
      return
    }
    await mark('REMINDED')
  }
  const locked = busy || !online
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
      <TextBox
        kind="whole"
        label={tr('Odometer now (km)')}
        max={8}
        value={odometer}
        onChange={setOdometer}
      />
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Mark reminded')}
          disabled={locked}
          onPress={() => void mark('REMINDED')}
        />
        {row.mark && (
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Clear')}
            disabled={locked}
            onPress={() => void mark('CLEARED')}
          />
        )}
      </BtnRow>
      <View style={styles.day}>
        <DatePick
          value={day}
          onChange={setDay}
          label={tr('Booked in for')}
          hint={tr('Booked in for')}
        />
      </View>
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Booked in')}
          disabled={locked || day === ''}
          onPress={() => void mark('BOOKED')}
        />
      </BtnRow>
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={trf('Bill {0}', row.invoiceNumber ?? '—')}
          onPress={() => void openServerBill(invoiceId, onOpenInvoice)}
        />
        <Btn
          flex={1}
          label={tr('Remind on WhatsApp')}
          disabled={locked || !hasPhone}
          onPress={() => void remind()}
        />
      </BtnRow>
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
  day: { marginTop: 8 },
})
