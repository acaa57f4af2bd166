/*
 * Loads a project's costs from the server and lists purchases, expenses and issued material, each
 * with a count and an amount before GST, then the number of delivery challans. The load is keyed
 * on the project's id and stands apart from the load of the project itself. Whether the card can
 * be shown rests on being online or having data from an earlier load.
 */
import { paiseOrDash } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { Words } from '#/ui/Words'
import { projectCosts } from '../../client'

/**
 * Adds the count to a word that is already translated: 1 gives "Purchases · 1 bill", while 0 and 3
 * take the plural, "0 bills" and "3 bills".
 */
const counted = (word: string, count: number, one: string, many: string): string =>
  `${word} · ${trf(count === 1 ? one : many, count)}`

/** What purchases, expenses and stock that went to the site have cost. */
export function ProjectCostsCard({ id }: { id: string }) {
  const { online, ...load } = useLoadOnline(() => projectCosts(id), [id])
  const offline = tr('Costs charged to a project are read from the server: connect to see them.')
  // Going offline after a load keeps the figures in view; the note takes their place only when
  // there is no data either. Testing `online` alone would drop what was already read.
  return (
    <>
      <Section>{tr('Costs charged to this project')}</Section>
      {online || load.data !== undefined ? (
        <Answer costs load={load} offline={offline}>
          {({ purchases, expenses, materials, challans }) => (
            <Card gap={5}>
              <KV
                label={counted(tr('Purchases'), purchases.count, '{0} bill', '{0} bills')}
                value={paiseOrDash(purchases.taxablePaise)}
              />
              <KV
                label={counted(tr('Expenses'), expenses.count, '{0} entry', '{0} entries')}
                value={paiseOrDash(expenses.taxablePaise)}
              />
              <KV
                label={counted(
                  tr('Material issued from stock'),
                  materials.count,
                  '{0} item',
                  '{0} items',
                )}
                value={paiseOrDash(materials.valuePaise)}
              />
              {materials.items.map((item) => (
                <KV
                  key={item.productId}
                  label={`   ${item.name} · ${[item.quantity, item.unit].filter(Boolean).join(' ')}`}
                  value={paiseOrDash(item.valuePaise)}
                />
              ))}
              <KV label={tr('Delivery challans')} value={String(challans.count)} />
              <Words tone="quiet">
                {trf(
                  'Before GST. Total with GST: purchases {0}, expenses {1}.',
                  paiseOrDash(purchases.totalPaise),
                  paiseOrDash(expenses.totalPaise),
                )}
              </Words>
            </Card>
          )}
        </Answer>
      ) : (
        <Note>{offline}</Note>
      )}
    </>
  )
}
