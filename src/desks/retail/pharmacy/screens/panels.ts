import type { Panel } from '#/desks/kit/Panels'
import { trk } from '#/i18n/tr'
import { SupplierCredit } from '../parts/credit/SupplierCredit'
import { DOCTOR_WRITES, Doctors } from '../parts/doctors/Doctors'
import { NearExpiry } from './expiry/NearExpiry'
import { FridgeLog } from './fridge/FridgeLog'
import { GenericSearch } from './patients/GenericSearch'
import { Inspector } from './patients/Inspector'
import { Patients } from './patients/Patients'
import { Refills } from './refills/Refills'
import { RegisterHub } from './registers/RegisterHub'

/** The tabs of the desk, in their order. */
export const PANELS: readonly Panel[] = [
  { key: 'register', label: trk('Schedule H'), Body: RegisterHub },
  { key: 'refills', label: trk('Refills'), Body: Refills },
  { key: 'expiry', label: trk('Expiry returns'), Body: NearExpiry },
  {
    key: 'doctors',
    label: trk('Doctors'),
    Body: Doctors,
    writes: DOCTOR_WRITES,
  },
  { key: 'patients', label: trk('Patients'), Body: Patients },
  { key: 'generic', label: trk('Generic search'), Body: GenericSearch },
  { key: 'inspector', label: trk('Drug inspector'), Body: Inspector },
  {
    key: 'fridge',
    label: trk('Fridge log'),
    Body: FridgeLog,
    writes: ['POST /pharmacy/fridge-log'],
  },
  { key: 'credit', label: trk('Credit from distributors'), Body: SupplierCredit },
]
