import { eq, sortBy } from '#/store/clauses'
import { customFieldDefs } from '#/store/database'
import type { CustomFieldDef } from '#/store/records/CustomFieldDef'
import { useQuery } from '#/store/useQuery'
import type { FieldEntity } from './client'

/** The shop's own boxes on a form, in their order; undefined until the phone has looked. */
export const useFieldDefs = (entity: FieldEntity): readonly CustomFieldDef[] | undefined =>
  useQuery(
    () => customFieldDefs.query(eq('entity', entity), eq('deleted_at', null), sortBy('sort_order')),
    [entity],
    ['label', 'field_type', 'print_on_bill', 'sort_order'],
  )
