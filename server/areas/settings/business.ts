/*
 * Answers for the shop itself: its details, units, modules and preferences. Most answers work on
 * the shop the member is in, but the list of a person's businesses opens each of their shops in
 * turn, and one open answer works without any shop. Units come before conversions, because a
 * conversion is checked against the units and takes its label from their symbols. The seed uses
 * the same helpers as the requests and so keeps the same rules.
 */
import { z } from 'zod'
import { schemeOf } from '../../core/business/creditScheme'
import { businessOf, registeredBefore, toldOf } from '../../core/business/business'
import { businessChange, businessForm, changeBusiness } from '../../core/business/businessProfile'
import { gstProfileOf } from '../../core/business/gstProfile'
import { listsFollowGst } from '../../core/business/keepAgreedPrices'
import { isArchived } from '../../core/farewell/archives'
import { loseCredit } from '../../core/returns/creditLost'
import { hiddenScreens, modulesOf, switchModule } from '../../core/settings/modules'
import { personOf } from '../../core/signIn/personOf'
import { lookChangedAt } from '../../core/settings/printSettings'
import { preferencesInput, preferencesOf, savePreferences } from '../../core/settings/preferences'
import { indiaDay } from '#/billing/indiaDay'
import { isSymbol, LONGEST_SYMBOL } from '#/settings/business/rules/units'
import { unitsOf } from '../../core/items/units'
import { accessOf, chosenAccess } from '../../frame/access'
import { usualFreightBps } from '../../core/transport/freightTax'
import { area } from '../../frame/area'
import { everyMember, may, only } from '../../frame/rights'
import { text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import { Shop, type Role } from '../../frame/shop'

/**
 * The precision is the number of decimals a quantity may have, from 0 for whole pieces to 3, as
 * for kilograms.
 */
const unitInput = z.object({
  name: text(60),
  symbol: text(LONGEST_SYMBOL).refine(isSymbol, {
    error: 'The short form may have letters, digits and . % / - only.',
  }),
  precision: z.int().min(0).max(3),
})

/**
 * Read it as: denominator of the first unit equals numerator of the second. A box of 12 pieces is
 * numerator 12, denominator 1. Both are at least 1, so neither side can be nothing.
 */
const conversionInput = z.object({
  fromUnitId: z.string(),
  toUnitId: z.string(),
  numerator: z.int().min(1),
  denominator: z.int().min(1),
})

export const answers = area({
  answers: {
    'GET /units': everyMember(({ shop }) => {
      const units = unitsOf(shop).list()
      // Looked up once for all the conversions. A unit that is not in the list gives an empty
      // symbol instead of a failure.
      const symbols = new Map(units.map(({ id, symbol }) => [id, symbol]))
      return {
        units,
        conversions: conversionsOf(shop)
          .list()
          .map((one) => ({
            ...one,
            fromSymbol: symbols.get(one.fromUnitId) ?? '',
            toSymbol: symbols.get(one.toUnitId) ?? '',
          })),
      }
    }),
    'POST /units': only(['owner', 'admin'], ({ shop, body }) => addUnit(shop, body(unitInput))),
    'POST /units/conversions': only(['owner', 'admin'], ({ shop, body }) =>
      addConversion(shop, body(conversionInput)),
    ),

    'GET /businesses/me': everyMember(({ shop, user }) =>
      shop.db
        .rows<{ business_id: string; role: Role }>(
          'SELECT business_id, role FROM members WHERE user_id = :id ORDER BY used_at DESC, rowid',
          { id: user.id },
        )
        .map(({ business_id, role }) => {
          // Each row is another shop, so everything below is asked of that shop and with the role
          // held there, not of the shop the call came in with. The rows start with the shop used
          // last.
          const business = new Shop(shop.db, business_id)
          const record = toldOf(businessOf(business))
          const { boxes, recordScope, billAnyCustomer } = accessOf(business, user.id, role)
          // Without a choice made for this member, the answer is no. It is then sent as true only
          // to an admin who was given it.
          const { canDeleteBusiness = false } = chosenAccess(business, user.id)
          return {
            ...record,
            hiddenModules: hiddenScreens(record),
            gstProfile: gstProfileOf(record),
            itcSchemeEffective: schemeOf(business),
            freightGstBps: usualFreightBps(business),
            registeredBefore: registeredBefore(record, indiaDay(shop.db.now())),
            role,
            myBoxes: boxes,
            // A phone that asks only this hears of it, and drops what it may no longer show.
            recordScope,
            billAnyCustomer,
            lookChangedAt: lookChangedAt(business),
            // An owner always may: for them the question does not arise.
            ...(role !== 'owner' && { canDeleteBusiness: role === 'admin' && canDeleteBusiness }),
          }
        }),
    ),

    'PATCH /businesses/{id}': only(['owner', 'admin'], ({ shop, params, body, only }) => {
      // The path names a shop, but the change is written to the member's own, so the two must be
      // the same.
      checkOwn(shop, params.id)
      const change = body(businessChange)
      // This is the call's own only, which hides the imported one of the same name. Admins may
      // change the rest, but this one rule may be overridden by the owner alone, and it is checked
      // before anything is written.
      if (change.ruleOverride?.code === 'FSSAI_MISSING') only('owner')
      const changed = changeBusiness(shop, change)
      // Runs after the change, so that it sees the shop's new details.
      loseCredit(shop)
      return changed
    }),

    'GET /module-registry/business': may('modules.read', ({ shop }) => ({
      modules: modulesOf(shop),
    })),
    'PATCH /module-registry/business/{key}': only(['owner', 'admin'], ({ shop, params, body }) =>
      switchModule(shop, params.key, body(z.object({ isEnabled: z.boolean() })).isEnabled),
    ),

    'GET /business-preferences': everyMember(({ shop }) => preferencesOf(shop)),
    'PUT /business-preferences': only(['owner', 'admin'], ({ shop, body }) =>
      savePreferences(shop, body(preferencesInput)),
    ),
  },

  deeds: {
    'changed the units': ['POST /units', 'POST /units/conversions'],
    'changed the shop’s details': ['PATCH /businesses/{id}'],
    'switched a module on or off': ['PATCH /module-registry/business/{key}'],
    'changed the shop’s settings': ['PUT /business-preferences'],
  },

  everyMinute: listsFollowGst,

  openAnswers: {
    // Also for somebody without a shop, whose phone may hold bills of one that is gone.
    'GET /businesses/{id}': (call) => {
      const { house, params } = call
      const userId = personOf(call)
      // Asked before the membership, so that a person with no member row for the shop still hears
      // 410 and not 404. The phone can tell a deleted shop from one it may not see.
      if (isArchived(house.db, params.id)) {
        refuse(410, 'BUSINESS_DELETED', 'This business was deleted.')
      }
      const member = house.db.row<{ role: Role }>(
        'SELECT role FROM members WHERE business_id = :id AND user_id = :userId',
        { id: params.id, userId },
      )
      // A shop that does not exist and one the person is no member of give the same answer.
      if (!member) return refuse(404, 'NOT_FOUND', 'Business not found')
      return { ...businessForm(house.shop(params.id)), role: member.role }
    },
  },

  // The units are added first because the conversion needs their ids; it is then labelled 1 BOX =
  // 12 PCS.
  seed: (shop) => {
    const piece = addUnit(shop, { name: 'Piece', symbol: 'PCS', precision: 0 })
    const box = addUnit(shop, { name: 'Box', symbol: 'BOX', precision: 0 })
    addUnit(shop, { name: 'Kilogram', symbol: 'KGS', precision: 3 })
    addUnit(shop, { name: 'Litre', symbol: 'LTR', precision: 2 })
    addConversion(shop, {
      fromUnitId: box.id,
      toUnitId: piece.id,
      numerator: 12,
      denominator: 1,
    })
  },
})

/**
 * Answers 404 and not 403, in the same words as for an unknown shop.
 */
function checkOwn(shop: Shop, id: string): void {
  if (id !== shop.id) refuse(404, 'NOT_FOUND', 'Business not found')
}

function conversionsOf(shop: Shop) {
  return shop.records<z.output<typeof conversionInput> & { label: string }>('unitConversion')
}

/**
 * The symbol is what makes a unit unique in the shop. The same symbol and name with another
 * precision changes the old unit and keeps its id, so what points to it still fits. The same
 * symbol under another name is refused, and so is the very same unit sent twice.
 */
function addUnit(shop: Shop, unit: z.output<typeof unitInput>) {
  const before = unitsOf(shop).first({ symbol: unit.symbol })
  // Added again with other decimals, it has those: there is no other way to change them.
  if (before?.name === unit.name && before.precision !== unit.precision) {
    return unitsOf(shop).change(before.id, unit)
  }
  if (before) refuse(409, 'UNIT_EXISTS', 'The shop has a unit with this short form already.')
  return unitsOf(shop).add({ ...unit, isActive: true })
}

/**
 * Allows one conversion for each pair of units, in either direction, since one can be read both
 * ways and two might disagree.
 */
function addConversion(shop: Shop, conversion: z.output<typeof conversionInput>) {
  const { fromUnitId, toUnitId, numerator, denominator } = conversion
  // Both units are fetched first, because the label needs their symbols.
  const [from, to] = [unitsOf(shop).get(fromUnitId), unitsOf(shop).get(toUnitId)]
  if (from.id === to.id) refuse(422, 'SAME_UNIT', 'A conversion needs two different units.')
  const all = conversionsOf(shop)
  if (
    all.first({ fromUnitId, toUnitId }) ||
    all.first({ fromUnitId: toUnitId, toUnitId: fromUnitId })
  ) {
    refuse(409, 'CONVERSION_EXISTS', 'These two units have a conversion already.')
  }
  // The denominator goes with the first unit: numerator 3 and denominator 2 from BOX to PCS give 2
  // BOX = 3 PCS. The label is stored with the conversion, not worked out on reading.
  const label = `${denominator} ${from.symbol} = ${numerator} ${to.symbol}`
  return all.add({ ...conversion, label })
}
