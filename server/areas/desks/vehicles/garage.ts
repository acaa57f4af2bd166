/*
 * Answers the requests of the vehicle desk: which vehicles are due for service, how far a reminder
 * has come, and what was done to one vehicle. The due list is worked out elsewhere from the shop;
 * here a mark is kept for each pair of vehicle and bill, and the history is put together from
 * visits and jobs. The seed gives a workshop two vehicles to remind of.
 */
import { z } from 'zod'
import { cleanRegNo } from '#/billing/marginScheme'
import { indiaDay } from '#/billing/indiaDay'
import type { VehicleHistory } from '#/desks/vehicles/garage/client'
import { createDraft, issueBill } from '#server/core/bills/bills'
import { textOf } from '#server/core/books/bills'
import { businessOf } from '#server/core/business/business'
import { followUps, serviceDue } from '#server/core/garage/serviceDue'
import { visits } from '#server/core/garage/visits'
import { services } from '#server/core/items/items'
import { vehicleJobs } from '#server/core/jobs/vehicleJobs'
import { contacts } from '#server/core/parties/parties'
import { fieldOf } from '#server/core/reports/trade/billFacts'
import { area } from '#server/frame/area'
import { day, text, wholeNumber } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

const MOST_DAYS = 366

const markInput = z.object({
  regNo: text(20),
  invoiceId: z.string(),
  status: z.enum(['REMINDED', 'BOOKED', 'CLEARED']),
  bookedOn: day.optional(),
  kmNow: z.int().min(1).max(99_999_999).optional(),
})

function historyOf(shop: Shop, regNo: string): VehicleHistory {
  // The reversed order is relied on twice: the bills are answered in it, and latest takes the
  // first value it meets.
  const all = visits(shop, true)
    .filter((visit) => visit.regNo === regNo)
    .toReversed()
  // An empty value is passed over, so a make left out on the last bill comes from an earlier one.
  // Make and model are sought apart and may stem from different bills.
  const latest = (field: string): string | null =>
    all.map(({ bill }) => fieldOf(bill, field)).find(Boolean) ?? null
  return {
    regNo,
    jobs: vehicleJobs(shop)
      .filter((job) => job.regNo === regNo)
      .map(({ regNo: _regNo, ...job }) => job),
    make: latest('vehicleMake'),
    model: latest('vehicleModel'),
    bills: all.map(({ bill, day: invoiceDate, km: kmReading, nextOn }) => ({
      id: bill.id,
      invoiceNumber: bill.invoiceNumber,
      totalPaise: bill.totalPaise,
      invoiceDate,
      kmReading,
      nextServiceDate: nextOn,
      customerName: textOf(bill.buyerSnapshot['displayName']),
      jobCardNo: fieldOf(bill, 'jobCardNo') || null,
      lines: bill.lines.map(({ sourceName, quantity, unit }) => ({
        description: sourceName,
        quantity: String(quantity),
        unit,
      })),
    })),
  }
}

export const answers = area({
  answers: {
    'GET /auto/service-due': may('billing.read', ({ shop, query }) =>
      serviceDue(shop, Math.max(0, wholeNumber(query.days, 0, MOST_DAYS))),
    ),

    'PUT /auto/service-due/mark': may('billing.write', ({ shop, body }) => {
      const { kmNow, bookedOn = null, ...sent } = body(markInput)
      const { regNo, invoiceId, status } = sent
      // The bill is part of the key, so a vehicle's next bill starts again without a mark and with
      // a count of 0.
      const before = followUps(shop).first({ regNo, invoiceId })
      const reminded = (before?.remindCount ?? 0) + 1
      // From a count of 2, REMINDED gives 3, BOOKED keeps 2 (3 - 1) and CLEARED gives 0. A booked
      // day is dropped under any other status, while an earlier reading stays until a new kmNow
      // replaces it.
      const mark = {
        ...sent,
        bookedOn: status === 'BOOKED' ? bookedOn : null,
        remindCount: status === 'REMINDED' ? reminded : status === 'CLEARED' ? 0 : reminded - 1,
        reading: kmNow ? { day: indiaDay(shop.madeAt()), km: kmNow } : (before?.reading ?? null),
      }
      return before ? followUps(shop).change(before.id, mark) : followUps(shop).add(mark)
    }),

    'GET /auto/vehicle-history': may('billing.read', ({ shop, query }) => {
      const { industryType, tradeSections } = businessOf(shop)
      // The section is asked about in the automobile trade alone; other trades get their history
      // without it.
      if (industryType === 'automobile' && !tradeSections?.includes('workshop')) {
        return refuse(403, 'SECTION_OFF', 'The Workshop section is switched off.')
      }
      return historyOf(shop, cleanRegNo(query.regNo ?? '') ?? '')
    }),
  },

  seed: (shop) => {
    const { industryType, tradeSections } = businessOf(shop)
    const work = services(shop).list()[0]
    const customers = contacts(shop)
      .list()
      .filter(({ type, phone }) => type !== 'VENDOR' && phone)
    if (industryType !== 'automobile' || !tradeSections?.includes('workshop') || !work) return
    // Days count from the shop's own clock: -4 makes the first car overdue by four days, 5 makes
    // the second due soon.
    const timeIn = (days: number) => new Date(shop.db.now() + days * 86_400_000)
    const cars = [
      ['GJ23CD1180', 'Hyundai', 'i20', -95, -4],
      ['GJ07BK7342', 'Hero', 'Splendor', -80, 5],
    ] as const
    for (const [at, [vehicleRegNo, vehicleMake, vehicleModel, came, next]] of cars.entries()) {
      // Car and customer are paired by position, so a shop with one customer who has a phone gets
      // one car.
      const buyer = customers[at]
      if (!buyer) continue
      const { id } = createDraft(shop, {
        contactId: buyer.id,
        invoiceDate: timeIn(came).toISOString(),
        tradeFields: {
          vehicleRegNo,
          vehicleMake,
          vehicleModel,
          kmReading: String(24_300 + at * 900),
          nextServiceDate: indiaDay(timeIn(next)),
        },
        lines: [{ serviceItemId: work.id, quantity: '1' }],
      })
      issueBill(shop, id)
    }
  },

  deeds: {
    'ticked off a service reminder': ['PUT /auto/service-due/mark'],
  },
})
