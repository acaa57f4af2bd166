/*
 * Sets up each clinic section that the business has: first its price list, then one plan for a
 * patient. A business without sections gets nothing.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { CareProcedure } from '#/desks/care/rules/plan'
import { CARE_SECTIONS, type CareSection } from '#/desks/care/rules/sections'
import { businessOf } from '../core/business/business'
import { saveProcedures, startPlan } from '../core/care/plans'
import type { Shop } from '../frame/shop'

/**
 * The first entry of a section is the procedure its plan uses, so reordering a list changes the
 * plan.
 */
const PRICES: Readonly<Record<CareSection, readonly (readonly [string, number])[]>> = {
  dental: [
    ['Root canal, sitting', 1_500_00],
    ['Scaling', 800_00],
    ['Filling', 600_00],
  ],
  physio: [
    ['Back therapy', 350_00],
    ['Knee exercises', 300_00],
  ],
  vet: [
    ['Rabies vaccine', 450_00],
    ['Check-up', 300_00],
  ],
}

/** For each kind of clinic its prices and one plan, of which a visit is late. */
export function seedCare(shop: Shop): void {
  const today = indiaDay(shop.db.now())
  // addDays may give no day; today stands in then.
  const dayAt = (days: number) => addDays(today, days) ?? today
  for (const section of CARE_SECTIONS) {
    if (!businessOf(shop).tradeSections?.includes(section)) continue
    const procedures = PRICES[section].map(([name, ratePaise]): CareProcedure => ({
      section,
      name,
      ratePaise,
      sac: null,
    }))
    saveProcedures(shop, section, procedures)
    const [first] = procedures
    if (!first) continue
    // One visit was planned for two days ago and one is five days ahead, so the plan shows a late
    // visit and a coming one. An animal's name and species are added for a vet alone.
    startPlan(shop, {
      section,
      patientName: 'Ravi Desai',
      phone: '9824011235',
      ...(section === 'vet' && { animalName: 'Tommy', species: 'DOG' }),
      visits: [-2, 5].map((days) => ({ plannedOn: dayAt(days), procedure: first.name })),
    })
  }
}
