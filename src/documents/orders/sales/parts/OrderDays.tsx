/*
 * Shows orders as a calendar of work, with a heading for each day and a row for each delivery or
 * fitting. `daySchedule` does the sorting into days, and orders without a usable day come last
 * under their own heading. Pressing a row hands the order's id to the parent.
 */
import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import type { SalesOrder } from '#/documents/orders/client'
import { daySchedule, type ScheduleDay } from '#/documents/orders/rules/daySchedule'
import { customerOf, numberOf } from '../rules/orderDoc'

interface OrderDaysProps {
  rows: readonly SalesOrder[]
  today: string
  onOpen: (id: string) => void
}

/**
 * Parts that do not apply are passed as false, so a later day has its date alone.
 */
const headingOf = ({ day, late }: ScheduleDay, today: string): string =>
  dotted([fmtDay(day), day === today && tr('Today'), late && tr('Late')])

/** What is to be delivered or fitted, day by day. */
export function OrderDays({ rows, today, onOpen }: OrderDaysProps) {
  // An order may be delivered and fitted on the same day, so a row's key joins kind and id, as in
  // "DELIVER both" and "FIT both".
  const { days, undated } = daySchedule(rows, today)
  // Undated orders count too: they still need doing, so the note waits until both lists are empty.
  if (days.length === 0 && undated.length === 0) {
    return <Note>{tr('No orders to deliver or fit.')}</Note>
  }
  return (
    <>
      {days.map((day) => (
        <Day key={day.day} title={headingOf(day, today)}>
          {day.entries.map(({ kind, order }) => (
            <DocRow
              key={`${kind} ${order.id}`}
              title={customerOf(order)}
              sub={dotted([numberOf(order), order.itemName, order.deliveryAddress])}
              tag={{
                label: kind === 'FIT' ? tr('Fit') : tr('Deliver'),
                tone: day.late ? 'bad' : 'wait',
              }}
              onPress={() => onOpen(order.id)}
            />
          ))}
        </Day>
      ))}
      {undated.length > 0 && (
        <Day title={tr('No day set')}>
          {undated.map((order) => (
            <DocRow
              key={order.id}
              title={customerOf(order)}
              sub={numberOf(order)}
              tag={{ label: tr('Open'), tone: 'wait' }}
              onPress={() => onOpen(order.id)}
            />
          ))}
        </Day>
      )}
    </>
  )
}

function Day({ title, children }: { title: string; children: ReactNode }) {
  return (
    <>
      <Section>{title}</Section>
      {children}
    </>
  )
}
