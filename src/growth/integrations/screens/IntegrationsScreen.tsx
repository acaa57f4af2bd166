/*
 * Loads the shop's integrations, groups them by category and draws an `IntegrationItem` for each.
 * Changes made inside an item come back through `change`, which edits the loaded list in place of
 * a reload. A refusal because of the user's role is told apart from other failures and gets a note
 * without a retry.
 */
import { Fragment } from 'react'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { ScreenState } from '#/ui/compact/ScreenState'
import { isForbidden } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'
import { type IntegrationCard, listIntegrations } from '../../client'
import { CATEGORY_WORDS } from '../../rules/integrationWords'
import type { ManageAt } from '../rules/cardState'
import { IntegrationItem } from './IntegrationItem'

interface IntegrationsScreenProps {
  onBack: () => void
  /** Opens the screen where a service is managed. */
  onManage: (at: ManageAt) => void
}

/** The outside services that the shop's server can use. */
export function IntegrationsScreen({ onBack, onManage }: IntegrationsScreenProps) {
  const { online } = useConnection()
  const { data, error, reload, setData } = useLoad(listIntegrations)
  // Groups come in the order in which their categories first appear in the list, and cards keep
  // their order within a group. Before the load there are none.
  const groups = Map.groupBy(data ?? [], ({ category }) => category)
  // Swaps only the card with the same key, so the others keep their identity and position. A key
  // that is not in the list changes nothing.
  const change = (card: IntegrationCard) =>
    setData((now = []) => now.map((one) => (one.key === card.key ? card : one)))
  // A failed reload does not hide cards already loaded: the error goes to `ScreenState` only while
  // there is no data.
  return (
    <Page
      title={tr('Integrations')}
      sub={tr(
        'WhatsApp, SMS, email, payments and GST services. Each one shows whether it is connected, needs a login, or is coming soon.',
      )}
      onBack={onBack}
      online={online}
    >
      {isForbidden(error) ? (
        <Note>{tr("Your role cannot see the shop's integrations. Ask the owner.")}</Note>
      ) : (
        <ScreenState
          loading={!data && !error}
          error={data ? undefined : error}
          onRetry={() => void reload()}
          skeletonRows={4}
        >
          {[...groups].map(([category, cards]) => (
            <Fragment key={category}>
              <Section>{tr(CATEGORY_WORDS[category] ?? category)}</Section>
              {cards.map((card) => (
                <IntegrationItem
                  key={card.key}
                  card={card}
                  online={online}
                  onChange={change}
                  onManage={onManage}
                />
              ))}
            </Fragment>
          ))}
        </ScreenState>
      )}
    </Page>
  )
}
