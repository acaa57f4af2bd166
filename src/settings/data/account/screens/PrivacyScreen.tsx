/*
 * Brings together the consents, the policy and the export of data on one page. `useConsents` is
 * the single source for both kinds of consent: it supplies the rows, records a change and tells
 * which one is being saved. The policy is a consent like the others under the code `PRIVACY`, but
 * has its own card because it must be read first.
 */
import { tr } from '#/i18n/tr'
import type { Shell } from '#/shell/areaRoutes'
import { ScreenState } from '#/ui/compact/ScreenState'
import { useConnection } from '#/store/useConnection'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { useConsents } from '../useConsents'
import { ConsentCard } from './ConsentCard'
import { ExportCard } from './ExportCard'
import { PolicyCard } from './PolicyCard'

/** What the person has agreed to, the policy itself, and a copy of the shop's data. */
export function PrivacyScreen({ shell }: { shell: Shell }) {
  const { online } = useConnection()
  // `saving` holds the code of one consent, so just the card concerned shows that it is busy.
  const { load, offered, rowOf, saving, record } = useConsents()
  // The loading and error states count only while there is no data. A reload, even a failed one,
  // therefore leaves the cards in place.
  return (
    <Page
      title={tr('Privacy')}
      sub={tr(
        'Your choices, and the full privacy policy. Every change is recorded with the time and the notice you saw.',
      )}
      onBack={shell.back}
      online={online}
    >
      <ScreenState
        loading={load.loading && !load.data}
        error={load.data ? undefined : load.error}
        onRetry={() => void load.reload()}
      >
        <Section>{tr('Your choices')}</Section>
        {offered.map((notice) => (
          <ConsentCard
            key={notice.code}
            notice={notice}
            row={rowOf(notice.code)}
            isSaving={saving === notice.code}
            onRecord={(granted) => void record(notice.code, granted)}
            onReload={() => void load.reload()}
          />
        ))}
        <PolicyCard
          row={rowOf('PRIVACY')}
          isSaving={saving === 'PRIVACY'}
          onAgree={() => void record('PRIVACY', true)}
        />
        <Section>{tr('Your data')}</Section>
        <ExportCard onAccount={() => shell.open({ name: 'myAccount' })} />
      </ScreenState>
    </Page>
  )
}
