/*
 * Shows how ready the shop is for privacy requests, the list of them, and a form to raise one. The
 * two reads load side by side, and a change to a request or a new one reads both again. The form
 * stands outside the part that a refusal hides, so a role that may not see the list can still add
 * to it. Its text is held here, because going back has to know of it.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Card } from '#/ui/page/Card'
import { isForbidden } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useLoad } from '#/ui/page/useLoad'
import { complianceEvidence, complianceFoundation, complianceRequests } from '../client'
import { EvidenceButton } from './EvidenceButton'
import { FoundationCard } from './FoundationCard'
import { FromServer } from './FromServer'
import { RaiseRequest } from './RaiseRequest'
import { RequestRow } from './RequestRow'

/** What people ask of the shop about the data that it keeps on them. */
export function ComplianceCentreScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const foundation = useLoad(complianceFoundation)
  const requests = useLoad(complianceRequests)
  const [subject, setSubject] = useState('')
  // Blanks alone are nothing to lose: "  " gives false here, " ab " gives true.
  const back = useAskedBack(subject.trim() !== '', onBack)
  // One refusal is enough to hide both cards and the export, even if the other read was answered.
  const isRefused = isForbidden(foundation.error) || isForbidden(requests.error)
  // A row does not change its own status, so the new one shows once the list is read again. The
  // foundation goes along, since its score and figures come from the server and are not worked out
  // here.
  const reload = () => {
    void requests.reload()
    void foundation.reload()
  }
  return (
    <Page
      title={tr('Compliance centre')}
      sub={tr('Privacy requests under DPDP')}
      onBack={back}
      online={online}
    >
      {!online && (
        <Note>
          {tr('This lives on the server. Reconnect to see it — billing carries on as normal.')}
        </Note>
      )}
      {isRefused ? (
        <Note>
          {tr("Your role cannot see the shop's privacy requests. You can still raise one below.")}
        </Note>
      ) : (
        <>
          <FromServer load={foundation} rows={2}>
            {(f) => <FoundationCard f={f} />}
          </FromServer>
          <Section>{tr('Requests')}</Section>
          <FromServer load={requests} rows={3}>
            {(listed) =>
              listed.length === 0 ? (
                <EmptyState
                  title={tr('No requests')}
                  body={tr(
                    'When a customer or a member of staff asks to see, correct or delete their data, it is recorded here.',
                  )}
                />
              ) : (
                <Card>
                  {listed.map((request, at) => (
                    <RequestRow
                      key={request.id}
                      request={request}
                      first={at === 0}
                      onChanged={reload}
                    />
                  ))}
                </Card>
              )
            }
          </FromServer>
        </>
      )}
      <RaiseRequest
        subject={subject}
        onSubject={setSubject}
        online={online}
        onRaised={() => {
          // Once the text is empty, going back no longer counts it as unsent. RaiseRequest calls
          // this only after a booking that succeeded, so a failed one keeps what was typed.
          setSubject('')
          reload()
        }}
      />
      {!isRefused && (
        <EvidenceButton prefix="compliance-evidence" read={complianceEvidence} online={online} />
      )}
    </Page>
  )
}
