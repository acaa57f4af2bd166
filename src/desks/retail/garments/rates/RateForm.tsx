/*
 * Sets a commission rate for a person, a category or both together. The two chip rows write null
 * into the form when their first chip is chosen, and send leaves a null side out of the request. A
 * rate with neither side is refused by check before it is sent, so this form cannot set one rate
 * for everyone on all items.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { needed, other, percent } from '#/desks/kit/rules/fields'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trk } from '#/i18n/tr'
import { useCategories } from '#/masters/items/catalogue/useCategories'
import { useTeamNames } from '#/settings/team/useTeamNames'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import { Section } from '#/ui/page/Section'
import { saveCommissionRate } from './client'

const FIELDS = {
  userId: other<string>(trk('Team member')),
  categoryId: other<string>(trk('Category')),
  rateBps: needed(percent(trk('Commission %'))),
}

/**
 * The shape that both chip rows share; team members are mapped to it because they carry a userId
 * instead of an id.
 */
interface Option {
  id: string
  name: string
}

interface OneOfProps {
  /** What choosing none of them means. */
  all: string
  options: readonly Option[]
  value: string | null
  onChange: (id: string | null) => void
}

/**
 * Chips work with strings, so the empty string stands for null in both directions: null selects
 * the first chip, and choosing that chip gives null back. A real id must therefore not be empty.
 */
const OneOf = ({ all, options, value, onChange }: OneOfProps) => (
  <Chips
    options={[['', all], ...options.map(({ id, name }) => [id, name] as const)]}
    value={value ?? ''}
    onChange={(id) => onChange(id || null)}
  />
)

export function RateForm() {
  const { team } = useTeamNames()
  const categories = useCategories() ?? []
  const form = useDeskForm({
    sends: 'PUT /garments/commission-rates',
    record: 'new',
    fields: FIELDS,
    doing: tr('change this'),
    isEntry: true,
    keeps: ['userId', 'categoryId'],
    // Either side is enough. A person with all items passes, as does everyone with one category.
    check: ({ userId, categoryId }) =>
      userId || categoryId ? null : tr('Pick a person or a category, and the %'),
    // A side that is null is omitted, not sent as null: with just a category chosen, the body has
    // categoryId and rateBps and no userId at all.
    send: ({ userId, categoryId, rateBps }, keyed) =>
      saveCommissionRate(
        { ...(userId && { userId }), ...(categoryId && { categoryId }), rateBps },
        keyed,
      ),
  })
  // Categories with a parent are left out, so a rate can be set here for a top-level category
  // alone. The list is empty until the categories are there.
  const topLevel = categories.flatMap(({ id, name, parentId }) => (parentId ? [] : { id, name }))
  return (
    <>
      <Section>{tr('Set a commission')}</Section>
      <Card gap={8}>
        <Body dim>
          {tr("Person + category wins over category, which wins over the person's own rate.")}
        </Body>
        <OneOf
          {...form.of('userId')}
          all={tr('Everyone')}
          options={team.map(({ userId, name }) => ({ id: userId, name }))}
        />
        <OneOf {...form.of('categoryId')} all={tr('All items')} options={topLevel} />
        <Boxes of={form} names={['rateBps']} />
        <FormFoot form={form} />
      </Card>
    </>
  )
}
