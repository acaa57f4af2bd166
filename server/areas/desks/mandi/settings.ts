/*
 * Reads and changes the shop's mandi charges: readers need billing.read, while a change is left to
 * owners and admins.
 */
import { checkSeen } from '#server/core/changes/edits'
import { keptSettings } from '#server/core/mandi/settings'
import { changeSettings, sentSettings, settingsInput } from '#server/core/mandi/settingsInput'
import { area } from '#server/frame/area'
import { may, only } from '#server/frame/rights'

export const answers = area({
  answers: {
    'GET /mandi/settings': may('billing.read', ({ shop }) => sentSettings(shop)),
    'PUT /mandi/settings': only(['owner', 'admin'], ({ shop, body, header }) => {
      // Comes before the change, so a refusal here leaves the settings untouched. The shop's own
      // id serves as the record's id.
      checkSeen(shop, keptSettings(shop), shop.id, header('X-Base-Version'))
      changeSettings(shop, body(settingsInput))
      return sentSettings(shop)
    }),
  },

  deeds: {
    'changed the mandi charges': ['PUT /mandi/settings'],
  },
})
