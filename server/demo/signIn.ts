/**
 * Who can sign in to the demo shops. They are printed at every start and stand only for shops that
 * were made on this machine to try the application: never use them for a real one.
 */
export const PASSWORD = 'try-the-till'

export const OWNER = { name: 'Asha Mehta', email: 'owner@demo.shop', phone: '+919800000001' }

export const COUNTER_STAFF = [
  { name: 'Ravi', posRole: 'manager', pin: '730915' },
  { name: 'Meena', posRole: 'cashier', pin: '4826' },
  { name: 'Imran', posRole: 'cashier', pin: '6173' },
] as const

/** Each further trade has an owner of its own, so that one sign-in always leads to one shop. */
export function ownerOf(trade: string): typeof OWNER {
  return trade === 'kirana' ? OWNER : { ...OWNER, email: `${trade}@demo.shop`, phone: '' }
}

/** Who works for the owner, to see the shop as they do. */
export const teamOf = (trade: string) =>
  (
    [
      ['Kavita', 'Mehta', 'admin'],
      ['Nilesh', 'Gohil', 'sales'],
    ] as const
  ).map(([first, last, role]) => ({
    name: `${first} ${last}`,
    role,
    email: `${first.toLowerCase()}@${trade === 'kirana' ? '' : `${trade}.`}demo.shop`,
  }))

export function signInText(trades: string[]): string {
  return [
    'Demo shops, for this machine only:',
    ...trades.map(
      (trade) => `  ${trade.padEnd(13)} ${ownerOf(trade).email}   password ${PASSWORD}`,
    ),
    `  Their people  ${teamOf(trades[0] ?? 'kirana')
      .map(({ email, role }) => `${email} (${role})`)
      .join(', ')}, the same password`,
    `  Counter PINs  ${COUNTER_STAFF.map((s) => `${s.name} (${s.posRole}) ${s.pin}`).join(', ')}`,
  ].join('\n')
}
