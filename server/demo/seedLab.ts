/*
 * Sets up lab demo data for shops whose trade sections include lab. It saves the test list first,
 * then takes two samples whose tests refer to that list by name. The first goes on to get a result
 * and the REPORTED status, while the second stays as taken.
 */
import type { LabTest } from '#/desks/lab/rules/sample'
import { businessOf } from '../core/business/business'
import { moveSample, saveResults, saveSettings, takeSample } from '../core/lab/orders'
import type { Shop } from '../frame/shop'

/**
 * The samples below use exactly these names, so a rename here must be made there too.
 */
const TESTS: readonly LabTest[] = [
  {
    name: 'Haemoglobin',
    sample: 'Blood',
    ratePaise: 120_00,
    hours: 4,
    unit: 'g/dL',
    range: '12-16',
  },
  {
    name: 'Sugar, fasting',
    sample: 'Blood',
    ratePaise: 90_00,
    hours: 3,
    unit: 'mg/dL',
    range: '70-100',
  },
  {
    name: 'Thyroid profile',
    sample: 'Blood',
    ratePaise: 550_00,
    hours: 24,
    unit: null,
    range: null,
  },
  { name: 'Urine routine', sample: 'Urine', ratePaise: 150_00, hours: 6, unit: null, range: null },
]

/** A test list, a report that waits to be fetched, and a sample without its results. */
export function seedLab(shop: Shop): void {
  if (!businessOf(shop).tradeSections?.includes('lab')) return
  saveSettings(shop, { tests: [...TESTS] })
  const ready = takeSample(shop, {
    patientName: 'Kanta Solanki',
    patientAge: '54',
    phone: '9898014477',
    tests: [{ name: 'Haemoglobin' }],
  })
  // 10.4 is below the 12-16 range of this test, hence the LOW flag.
  saveResults(shop, ready.id, [{ name: 'Haemoglobin', result: '10.4', flag: 'LOW' }])
  moveSample(shop, ready.id, 'REPORTED', null)
  takeSample(shop, {
    patientName: 'Imran Shaikh',
    patientAge: '31',
    referredBy: 'Dr Mehul Desai',
    tests: [{ name: 'Sugar, fasting' }, { name: 'Thyroid profile' }],
  })
}
