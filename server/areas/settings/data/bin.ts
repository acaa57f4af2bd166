import { BIN_KINDS, binEntity, recordsIn } from '../../../core/bin/kinds'
import { binOf, eraseOld } from '../../../core/bin/list'
import { takeFromBin } from '../../../core/bin/move'
import type { BinEntity } from '#/settings/data/tools/rules/entityLabel'
import { area } from '../../../frame/area'
import { everyMember, may } from '../../../frame/rights'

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
