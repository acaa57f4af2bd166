/*
 * Loads the salon's setup once and shows it as member tiers, then the services, then a way to add
 * a service. The tiers, the services and the product names all come from that one answer. Which
 * service is unfolded is kept beside the list, not in the rows.
 */
import { useFirst } from '#/books/reports/parts/useFirst'
import { AddService } from '#/desks/kit/AddService'
import { Answer } from '#/desks/kit/Answer'
import { tellNews } from '#/desks/kit/news'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { Here } from '#/ui/page/leaving'
import { useLoad } from '#/ui/page/useLoad'
import { useOpenForm } from '#/desks/kit/useOpenForm'
import { salonSetup } from '../client'
import type { SalonSetup } from '../rules/salon'
import { ServiceRow } from './ServiceRow'
import { TiersCard } from './TiersCard'

/** What the server prices and costs a visit by. */
export function SetupTab() {
  const load = useLoad(salonSetup, [])
  return (
    <Answer load={load}>
      {(setup) => (
        <>
          <TiersCard tiers={setup.tiers} />
          <Section>{tr('Rate card, touch-up and products used')}</Section>
          <Note>
            {tr(
              'A price here replaces the service’s own price for that group. Leave a box empty to use the service’s price. A hair-length price wins over a rate-group price.',
            )}
          </Note>
          {setup.services.length === 0 && <Note>{tr('Add your services first.')}</Note>}
          <Services setup={setup} />
          <AddService onMade={tellNews} />
        </>
      )}
    </Answer>
  )
}

function Services({ setup }: { setup: SalonSetup }) {
  // Only the services in `first` become rows; `more` is put after them and stands for the rest.
  const { first, more } = useFirst(setup.services)
  // The rows share one `openId`, so unfolding a service folds the one that was open, and its forms
  // are unmounted. `place` must come from the same call as `toggle`, since it is what the forms
  // inside `Here` belong to.
  const { place, openId, toggle } = useOpenForm()
  return (
    <Here value={place}>
      {first.map((service) => (
        <ServiceRow
          key={service.id}
          service={service}
          products={setup.products}
          isOpen={openId === service.id}
          onToggle={() => toggle(service.id)}
        />
      ))}
      {more}
    </Here>
  )
}
