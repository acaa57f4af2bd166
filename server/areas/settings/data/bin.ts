/*
 * Shows a member the deleted records of the kinds they may see, and puts one back when asked.
 * BIN_KINDS drives both routes: its keys are the kinds, `see` filters the list and `restore` names
 * the right that bringing back takes.
 */
import { BIN_KINDS, binEntity, recordsIn } from '#server/core/bin/kinds'
import { binOf, eraseOld } from '#server/core/bin/list'
import { takeFromBin } from '#server/core/bin/move'
import type { BinEntity } from '#/settings/data/tools/rules/entityLabel'
import { area } from '#server/frame/area'
import { everyMember, may } from '#server/frame/rights'

const ENTITIES = Object.keys(BIN_KINDS) as BinEntity[]

export const answers = area({
  everyMinute: eraseOld,

  answers: {
    'GET /data/recycle-bin': may(['contacts.read', 'catalog.read'], ({ shop, can }) => ({
      data: binOf(
        shop,
        ENTITIES.filter((entity) => can(BIN_KINDS[entity].see)),
      ),
    })),
    'POST /data/recycle-bin/{entity}/{id}/restore': everyMember(
      ({ shop, params, may: must, log }) => {
        const entity = binEntity(params.entity)
        const { name, displayName } = recordsIn(shop, entity).get(params.id)
        // The right depends on the kind in the path, so it cannot be checked until binEntity has
        // read that.
        must(BIN_KINDS[entity].restore)
        takeFromBin(shop, entity, params.id)
        log({
          type: 'RECORD_RESTORED',
          summary: 'brought back something deleted',
          subject: displayName ?? name ?? null,
        })
      },
    ),
  },
})
