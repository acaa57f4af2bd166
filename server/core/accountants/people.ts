import type { ProfessionalType } from '#/settings/team/rules/professionals'
import type { Shop } from '../../frame/shop'
import { userWithEmail } from '../signIn/users'

export interface Professional {
  /** Of their account, where they have one on this server. */
  id: string
  professionalType: ProfessionalType
  name: string
  /** None once they have deleted their account. */
  email: string | null
  /** Of a licence; null for somebody without one. */
  membershipNo: string | null
  frn: string | null
  city: string
  /** The CA who checks what somebody without a licence suggests. */
  supervisedBy: string | null
  staff: readonly { name: string; seatRole: string }[]
}

const NOBODY = { frn: null, supervisedBy: null, staff: [] }

/** Nobody verifies licences here: these are invented, for the demo shops. */
const INVENTED: readonly Professional[] = [
  {
    id: 'ca-412345',
    professionalType: 'ca',
    name: 'Rekha Iyer',
    city: 'Anand',
    email: 'rekha@iyer-ca.example',
    membershipNo: '412345',
    frn: '118204W',
    supervisedBy: null,
    staff: [{ name: 'Tushar Vyas', seatRole: 'article clerk' }],
  },
  {
    id: 'ca-530217',
    professionalType: 'ca',
    name: 'Farhan Merchant',
    city: 'Vadodara',
    ...NOBODY,
    email: 'farhan@merchant-ca.example',
    membershipNo: '530217',
  },
  {
    id: 'cma-204511',
    professionalType: 'cma',
    name: 'Sanjay Kulkarni',
    city: 'Surat',
    ...NOBODY,
    email: 'sanjay@kulkarni.example',
    membershipNo: '204511',
  },
  {
    id: 'cs-118822',
    professionalType: 'cs',
    name: 'Nandini Rao',
    city: 'Ahmedabad',
    ...NOBODY,
    email: 'nandini@rao.example',
    membershipNo: '118822',
  },
  {
    id: 'gstp-24',
    professionalType: 'gstp',
    name: 'Paresh Joshi',
    city: 'Nadiad',
    ...NOBODY,
    email: 'paresh@joshi.example',
    membershipNo: '24GSTP0917',
  },
  {
    id: 'own-1',
    professionalType: 'unlicensed',
    name: 'Dipti Shukla',
    city: 'Anand',
    ...NOBODY,
    email: 'dipti@accounts.example',
    membershipNo: null,
  },
  {
    id: 'own-2',
    professionalType: 'unlicensed',
    name: 'Alpesh Modi',
    city: 'Anand',
    ...NOBODY,
    email: 'alpesh@accounts.example',
    membershipNo: null,
    supervisedBy: 'Rekha Iyer',
  },
]

export interface Credential {
  icaiMembershipNo?: string | undefined
  membershipNo?: string | undefined
  professionalType?: string | undefined
  email?: string | undefined
}

const isDemo = (shop: Shop): boolean =>
  shop.row(
    `SELECT 1 FROM members JOIN users ON users.id = user_id
     WHERE business_id = :business AND role = 'owner' AND email LIKE '%@demo.shop'`,
  ) !== undefined

/** Whoever has an account, with or without a shop of their own, or had one when they were invited. */
export const withAccount = (id: string, name: string, email: string | null): Professional => ({
  id,
  professionalType: 'unlicensed',
  name,
  email,
  membershipNo: null,
  city: '',
  ...NOBODY,
})

/** Nobody is found by a part of a number, nor by the number of another licence. */
export function professionalWith(shop: Shop, credential: Credential): Professional | undefined {
  const { icaiMembershipNo, membershipNo, professionalType, email } = credential
  const invented = isDemo(shop) ? INVENTED : []
  if (email) {
    const user = userWithEmail(shop.db, email.trim())
    if (user) return withAccount(user.id, user.name, user.email)
    return invented.find(
      (one) => one.professionalType === 'unlicensed' && one.email === email.toLowerCase(),
    )
  }
  const [type, number] = icaiMembershipNo
    ? ['ca', icaiMembershipNo]
    : [professionalType, membershipNo]
  if (!number) return undefined
  return invented.find(
    (one) => one.professionalType === type && one.membershipNo === number.toUpperCase(),
  )
}

export const inventedWith = (id: string): Professional | undefined =>
  INVENTED.find((one) => one.id === id)
