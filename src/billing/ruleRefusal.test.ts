/*
 * Checks the path from a rule's code to its warning, and from a server's refusal to what the app
 * may offer. Refusals are read from unknown data, so malformed input is tried beside good input.
 */
import { expect, it } from 'vitest'
import { tr, trf } from '../i18n/tr'
import { RULE_OVERRIDES } from './ruleOverrides'
import {
  mayOverrideRule,
  overrideReasonOk,
  overrideRedLine,
  redLine,
  ruleRefusal,
} from './ruleRefusal'

it('holds every rule that can be overridden', () => {
  // The fixed length makes adding or removing a rule a deliberate change here too.
  expect(Object.entries(RULE_OVERRIDES).map(([key, { code }]) => key === code)).toEqual(
    Array.from({ length: 13 }, () => true),
  )
  const sentence =
    'This breaks the rule that a packaged drink or bottle of water served with a meal is part of the restaurant service and is billed at the restaurant rate (CGST Act Schedule II para 6(b), Notification 11/2017-CT(Rate), CBIC Circular 164/20/2021-GST). You are responsible.'
  expect(redLine('TABLE_GOODS_RATE', tr, trf)).toBe(sentence)
  expect(overrideRedLine('TABLE_GOODS_RATE')).toBe(sentence)
})

it('reads which rule a refusal names, and whether it can be overridden', () => {
  const needed = { code: 'RULE_OVERRIDE_NEEDED', ruleCode: 'FSSAI_MISSING' }
  const own = overrideRedLine('FSSAI_MISSING')
  expect(ruleRefusal(needed)).toEqual({ ...needed, redLine: own, canOverride: true })
  // An empty warning counts as none, so the app's own sentence stands in.
  expect(ruleRefusal({ ...needed, redLine: '' })?.redLine).toBe(own)
  expect(ruleRefusal({ ...needed, redLine: 'Server' })?.redLine).toBe('Server')
  for (const other of [null, 'text', {}, { code: 'RULE_OVERRIDE_NEEDED' }]) {
    expect(ruleRefusal(other)).toBeNull()
  }
  // An inherited name is no rule: Object.hasOwn turns it away where the in operator would accept
  // it.
  expect(ruleRefusal({ ...needed, ruleCode: 'toString' })).toBeNull()
  // This code names its rule itself, so the ruleCode beside it is ignored.
  const sent = { code: 'CANCEL_AFTER_SENT', ruleCode: 'FSSAI_MISSING' }
  expect(ruleRefusal(sent)).toMatchObject({ ruleCode: 'CANCEL_AFTER_SENT', canOverride: true })
  expect(ruleRefusal({ ...sent, canOverride: false })?.canOverride).toBe(false)
})

it('lets only the owner and admins override, with a reason', () => {
  expect(['owner', 'admin', 'Owner', 'manager', null].map(mayOverrideRule)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ])
  // Trimmed, the first has nine characters; the blank inside the second counts towards its ten.
  expect([' ninechars ', 'ten letter'].map(overrideReasonOk)).toEqual([false, true])
})
