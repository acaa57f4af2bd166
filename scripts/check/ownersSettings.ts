/*
 * Lists, group by group, what an owner can set, for the check that looks for settings which can be
 * saved and which nothing obeys. Most keys are read from the schemas, start values and tables that
 * the program itself uses, so a field added there is checked without a change here. The paths in
 * `store` and the patterns in `own` are plain text and must follow by hand when a file moves; a
 * `store` that is not found is reported as a fault. `own` marks the files, such as the form of a
 * setting, whose mention of a key does not show that it is obeyed.
 */
import { AUTO_KINDS } from '../../src/money/messaging/rules/messageKinds'
import { PREFS } from '../../src/trade/data/prefs'
import { defaultPosConfig } from '../../src/sell/till/rules/defaultPosConfig'
import { POS_GUARDED } from '../../src/sell/till/rules/posConfig'
import { GRID_BOXES } from '../../src/settings/team/rules/accessGrid'
import { ITEM_SWITCHES, PARTY_SWITCHES } from '../../src/settings/business/rules/formSwitches'
import { START_GUARDRAILS } from '../../server/core/agent/proposals'
import { preferencesInput as alerts } from '../../server/core/messages/preferences'
import { messagingInput } from '../../server/core/messages/settings'
import { NUMBERED } from '../../server/core/documents/numbers'
import { preferencesInput } from '../../server/core/settings/preferences'
import { printSettingsInput } from '../../server/core/settings/printSettings'
import { START_TRUST } from '../../server/core/settings/trust'
import type { Settings } from './settings'

/**
 * Only the names in its `layout` and `rules` are used, not their values, so one trade's config
 * serves as the list of what a till can be set to. A setting that this config does not hold is not
 * among the keys of the till.
 */
const config = defaultPosConfig('kirana', null)
/**
 * Shared by the till and the manager's PIN, which keep their settings in one file. The PIN spreads
 * this first and then gives its own `own` and `near`, which replace these; spread last, it would
 * undo them. `own` takes the two folders of forms and any path that ends in PosConfig.ts:
 * defaultPosConfig.ts matches, while posConfig.ts, the store, does not, because of its small p.
 */
const POS = {
  store: 'src/sell/till/rules/posConfig.ts',
  own: /^src\/sell\/(counter\/settings|till\/config)\/|PosConfig\.ts$/,
  near: /\bPos(Config|Rules|Layout)\b|\b(rules|layout|config)\b/,
}

/** No till has a second screen yet, as its form says, and no form offers the voice. */
const TO_COME = ['customerScreen', 'voice']

/** All that an owner can set for the shop, its tills and its people. */
export const OWNERS_SETTINGS: readonly Settings[] = [
  {
    name: 'the shop',
    keys: [
      ...Object.keys(preferencesInput.shape),
      ...[...PARTY_SWITCHES, ...ITEM_SWITCHES].map(({ key }) => key),
    ],
    store: 'server/core/settings/preferences.ts',
    own: /^(src\/settings\/business|server\/areas\/settings)\//,
    as: {
      itemBarcodeEnabled: 'itemBarcodeAnswer',
      itemAllowNegativeStock: 'negativeStockPolicy',
    },
  },
  {
    name: 'the trade',
    // Those with fields are read with the fields.
    keys: Object.values(PREFS).flatMap(({ key, fields }) => (fields ? [] : key)),
    store: 'src/trade/data/prefs.ts',
    own: /^src\/(settings\/business\/|trade\/(data\/|rules\/tradeProfile))/,
  },
  {
    name: 'what prints',
    keys: Object.keys(printSettingsInput.shape),
    store: 'server/core/settings/printSettings.ts',
    own: /^(src\/settings\/business|server\/areas\/settings)\//,
  },
  {
    name: 'messages to customers',
    keys: Object.keys(messagingInput.shape),
    store: 'server/core/messages/settings.ts',
    own: /^(src|server\/areas)\/money\/messaging/,
  },
  {
    name: 'what goes out by itself',
    keys: AUTO_KINDS,
    store: 'src/money/messaging/rules/messageKinds.ts',
    own: /^src\/|^server\/core\/messages\//,
    near: /\bannounce\(/,
  },
  {
    name: 'alerts',
    keys: Object.keys(alerts.shape),
    store: 'server/core/messages/preferences.ts',
    own: /^src\/(money\/reminders|assistant)\/|^server\/areas\/money\//,
    near: /\/preferences'/,
  },
  {
    name: 'security',
    keys: Object.keys(START_TRUST),
    store: 'server/core/settings/trust.ts',
    own: /^src\/auth\//,
  },
  {
    name: 'the assistant',
    keys: Object.keys(START_GUARDRAILS),
    store: 'server/core/agent/proposals.ts',
    own: /^src\/assistant\/drafts\//,
  },
  {
    name: 'the till',
    keys: [...Object.keys(config?.layout ?? {}), ...Object.keys(config?.rules ?? {})].filter(
      (key) => !TO_COME.includes(key),
    ),
    ...POS,
  },
  {
    name: 'a manager’s PIN',
    keys: POS_GUARDED,
    ...POS,
    own: /^src\/sell\/(counter\/settings|till\/rules\/(roleCan|accessList|defaultPos))/,
    near: /\b(askManager|needsManager|goesUnasked)\b/,
  },
  {
    name: 'the team',
    keys: GRID_BOXES,
    store: 'src/settings/team/rules/accessGrid.ts',
    own: /^src\/settings\/team\/rules\/(accessP|member)|^server\/core\/older\//,
  },
  {
    name: 'numbering',
    keys: Object.keys(NUMBERED),
    store: 'server/core/documents/numbers.ts',
    own: /^src\//,
    near: /\bgiveNumber\b/,
  },
]
