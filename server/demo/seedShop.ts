/*
 * Builds a whole demo shop for one trade: its owner, business and membership first, then people,
 * services and shelves, and then the demo data of the areas. The order carries meaning, since area
 * seeds look up contacts and items that the earlier steps add. With a clock setter, the shop
 * starts in the past and lives through its sales before the areas are seeded.
 */
import { randomUUID } from 'node:crypto'
import { AREAS } from '../areas/table'
import type { Business } from '../core/business/business'
import type { Database } from '../frame/database'
import { hashPassword } from '../frame/hashes'
import { Shop } from '../frame/shop'
import { beginningBefore, livePast, type SetClock } from './past/livePast'
import { usual } from './past/Shelves'
import { addPastSales } from './pastSales'
import { ownerOf, PASSWORD } from './signIn'
import { addPeople, addServices, stockShelves } from './stockShelves'
import { suggestCorrections } from './suggestCorrections'
import { SHOP_NAMES, SHOP_SECTIONS, type Trade } from './trades'

/**
 * A shop of that trade, with its owner and its demo data. Does nothing when it is there already.
 * @param setClock gives a grocer ten weeks of sales; without it the books are empty
 */
export function seedShop(db: Database, trade: Trade, setClock?: SetClock): Shop {
  // One transaction holds it all. A membership left behind by a failed run would make the next run
  // return a half-filled shop.
  return db.transaction(() => {
    const owner = ownerOf(trade)
    const there = db.row<{ business_id: string }>(
      'SELECT business_id FROM members JOIN users ON users.id = user_id WHERE email = :email',
      { email: owner.email },
    )
    // Comes before the clock is touched, so opening an existing shop leaves time alone.
    if (there) return new Shop(db, there.business_id)

    // The clock goes back before the first row is written, so the owner's stamp is as old as the
    // shop's past.
    setClock?.(beginningBefore(db.now()))
    const userId = randomUUID()
    db.run(
      `INSERT INTO users (id, name, email, phone, password, created_at)
       VALUES (:userId, :name, :email, :phone, :password, :at)`,
      {
        ...owner,
        phone: owner.phone || null,
        userId,
        password: hashPassword(PASSWORD),
        at: db.stamp(),
      },
    )
    const shop = new Shop(db, randomUUID())
    // The business row takes the shop's own id, which the membership below then points to.
    shop.records<Business>('business').add(businessOfTrade(trade), shop.id)
    shop.run(
      'INSERT INTO members (business_id, user_id, role) VALUES (:business, :userId, :role)',
      {
        userId,
        role: 'owner',
      },
    )
    addPeople(shop)
    addServices(shop, trade)
    stockShelves(shop, trade, setClock && usual)
    // The past is lived through a shop object that carries the owner's user id, unlike the plain
    // one used for the other steps.
    if (setClock) livePast(new Shop(db, shop.id, { device: null, userId }), setClock)
    for (const { seed } of AREAS) seed?.(shop)
    addPastSales(shop)
    suggestCorrections(shop)
    return shop
  })
}

/**
 * The trades share one address and registration; name, industry, sections and the drug licence
 * depend on the trade.
 */
export function businessOfTrade(trade: Trade): Business {
  return {
    legalName: SHOP_NAMES[trade],
    tradeName: SHOP_NAMES[trade],
    gstin: '24AAKFS4821M1ZW',
    stateCode: '24',
    countryCode: 'IN',
    address: '12 Station Road, Anand, Gujarat 388001',
    place: { line1: '12 Station Road', city: 'Anand', state: 'Gujarat' },
    pincode: '388001',
    registrationType: 'regular',
    gstRegisteredOn: '2019-04-01',
    industryType: trade,
    tradeSections: SHOP_SECTIONS[trade] ?? [],
    tradeFieldsVersion: 1,
    barMode: false,
    fssaiNumber: '10719004000123',
    drugLicenseNumber: trade === 'pharmacy' ? 'GJ-AND-104233' : null,
    udyamNumber: 'UDYAM-GJ-01-0012345',
    ruleOverrides: [],
  }
}
