/*
 * Brings lists of products or contacts into a shop from a file and takes them out again. An upload
 * is read, stored as a started import and answered with its id; preview, mapping, commit and undo
 * then name that id. Each of those goes through openImport first, so the right that fits the
 * import's entity is asked before the work begins. Commit and undo write to the log once their
 * work has returned.
 */
import { z } from 'zod'
import type { ImportEntity } from '#/settings/data/tools/rules/importFields'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import { checkImport } from '#server/core/imports/check'
import { commitImport } from '#server/core/imports/commit'
import { readImportFile } from '#server/core/imports/file'
import { imports, importsDone, previewOf, startImport } from '#server/core/imports/records'
import { readApart } from '#server/core/reading/readApart'
import { undoImport, undoPlanOf } from '#server/core/imports/undo'
import { area, type Call } from '#server/frame/area'
import { text, wholeNumber } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { everyMember } from '#server/frame/rights'

/**
 * The satisfies clause demands a right for each ImportEntity. The list below is only checked for
 * names that don't belong, so a new entity has to be added there by hand.
 */
const BOXES = { products: 'catalog.write', contacts: 'contacts.write' } as const satisfies Record<
  ImportEntity,
  AccessBox
>
const ENTITIES = ['products', 'contacts'] as const satisfies readonly ImportEntity[]

const rateAnswers = z.record(text(8), text(60)).optional()
const mappingInput = z.object({
  mapping: z.record(text(500), text(60)),
  hasTaxInPrices: z.boolean().optional(),
  defaultHsn: text(8).optional(),
  rateAnswers,
})
/**
 * Both fields may be left out, so a commit can send an empty object, as the seed does.
 */
const chosenInput = z.object({ skipInvalid: z.boolean().optional(), rateAnswers })

const DAY = 86_400_000

const SEEDED = `Customer name,Mobile,City
Bhavna Solanki,98250 41177,Anand
Girish Rabari,98250 41178,Borsad
Lata Vankar,98250 41179,Anand
`

/** Whoever may not add such a record by hand may not bring in five thousand. */
function openImport({ shop, params, may }: Call<`${string}/{id}/${string}`>): string {
  // The record is read before the right is asked, because its entity decides which right that is.
  const { id, entity } = imports(shop).get(params.id)
  may(BOXES[entity])
  return id
}

/**
 * The right depends on the entity, known only from the body or the record, so handlers ask for it
 * themselves. The list is narrowed instead: with contacts.write alone, importsDone gets just
 * contacts.
 */
export const answers = area({
  answers: {
    'GET /data/imports': everyMember(({ shop, query, can }) => ({
      data: importsDone(
        shop,
        ENTITIES.filter((entity) => can(BOXES[entity])),
        wholeNumber(query.pageSize, 10, 100),
      ),
    })),
    'POST /data/imports': everyMember(
      async ({ body, files: { file }, may }) => {
        const { entity } = body(z.object({ entity: z.enum(ENTITIES) }))
        // Asked before the file is looked at, so a refused member costs no reading.
        may(BOXES[entity])
        if (!file) return refuse(400, 'NO_FILE', 'Choose a file first.')
        // What this returns once reading is over goes to the second function, which records the
        // import.
        return { entity, name: file.name, list: await readApart(entity, file.bytes) }
      },
      ({ shop }, { entity, name, list }) => ({ id: startImport(shop, entity, name, list).id }),
    ),
    'GET /data/imports/{id}/preview': everyMember((call) => {
      const id = openImport(call)
      return previewOf(call.shop, imports(call.shop).get(id))
    }),
    'PUT /data/imports/{id}/mapping': everyMember((call) =>
      checkImport(call.shop, openImport(call), call.body(mappingInput)),
    ),
    'POST /data/imports/{id}/commit': everyMember((call) => {
      const id = openImport(call)
      const result = commitImport(call.shop, id, call.body(chosenInput))
      const { sourceName } = imports(call.shop).get(id)
      call.log({
        type: 'IMPORT_COMMITTED',
        summary: 'brought in a list from a file',
        subject: sourceName,
      })
      return result
    }),
    'GET /data/imports/{id}/undo': everyMember((call) => undoPlanOf(call.shop, openImport(call))),
    'POST /data/imports/{id}/undo': everyMember((call) => {
      // Contacts need two rights here, contacts.write from openImport and then contacts.delete;
      // products need only catalog.write.
      const id = openImport(call)
      // It deletes them, whoever brought them in.
      if (imports(call.shop).get(id).entity === 'contacts') call.may('contacts.delete')
      const undone = undoImport(call.shop, id)
      // Read after the undo, so undoImport must leave the import's own record in place.
      const { sourceName } = imports(call.shop).get(id)
      call.log({ type: 'IMPORT_UNDONE', summary: 'undid an import', subject: sourceName })
      return undone
    }),
  },

  // Yesterday's, which can still be undone.
  seed: (shop) => {
    const list = readImportFile(new TextEncoder().encode(SEEDED), 'contacts')
    const { id } = startImport(shop, 'contacts', 'fair.csv', list)
    commitImport(shop, id, {})
    // Set after the commit and reckoned from the shop's clock, 86,400,000 milliseconds back.
    const committedAt = new Date(shop.db.now() - DAY).toISOString()
    imports(shop).change(id, { committedAt })
  },
})
