/*
 * Lays out the greetings screen: upcoming occasions, the choice of a message, sending to everybody
 * at once, and the list for sending one by one. All state and actions come from a single
 * useGreetings call, whose result is handed down to the parts. The sections appear only once data
 * has arrived; until then the screen shows loading, an error or, when offline, a note.
 */
import { tr, trf } from '#/i18n/tr'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useGrowing } from '#/ui/useGrowing'
import { Words } from '#/ui/Words'
import { AfterRegistrationNote } from '../../parts/AfterRegistration'
import { AudienceCard } from './AudienceCard'
import { Occasions } from './Occasions'
import { type GreetingsOfVisit, useGreetings } from './useGreetings'

/** Wishes and messages to customers who agreed to them. */
export function Greetings({ shop }: { shop: string }) {
  // Call this once and pass the result on. A second call in a child could hold its own template
  // and its own record of what was sent.
  const greetings = useGreetings(shop)
  // Loading and error count only while there is no data, so a failed reload does not take away a
  // list that is already on screen. Offline both are held back, because the note already explains
  // the empty screen.
  const { online, data, error, loading, reload, notice } = greetings
  return (
    <>
      {!online && (
        <Note>
          {tr(
            'Greetings need a connection: the wording and who has agreed to be messaged are kept in your books.',
          )}
        </Note>
      )}
      {notice ? <Note whole>{notice}</Note> : null}
      <ScreenState
        loading={loading && !data && online}
        error={online && !data ? error : undefined}
        onRetry={reload}
        skeletonRows={3}
        isEmpty={data?.audience.length === 0}
        empty={{
          title: tr('No customers with a phone number'),
          body: tr(
            'Add a phone number to a customer, and record that they agreed to messages, and they will appear here.',
          ),
        }}
      >
        {data && <Sections greetings={greetings} audience={data.audience} />}
      </ScreenState>
    </>
  )
}

/**
 * How many customer cards are drawn at first; "Show more" raises the number.
 */
const FIRST_CUSTOMERS = 40

interface SectionsProps {
  greetings: GreetingsOfVisit
  /**
   * The type without null, since Sections is rendered only when data exists.
   */
  audience: NonNullable<GreetingsOfVisit['data']>['audience']
}

function Sections({ greetings, audience }: SectionsProps) {
  // The button for sending to all needs the shop's own number, a chosen template and at least one
  // customer who agreed. It is disabled while sending, so a second press cannot start another
  // round. Template names that the shop wrote itself are shown as they are; only the built-in ones
  // go through tr.
  const { templates, template, preview, agreed, isOwnNumber, isSending } = greetings
  // This limits the cards, not the sending: with 450 customers who agreed, 40 cards are drawn at
  // first while the button above still says 450.
  const [most, showMore] = useGrowing('', FIRST_CUSTOMERS)
  return (
    <>
      <Occasions greetings={greetings} />
      <Section>{tr('1 · CHOOSE THE MESSAGE')}</Section>
      <Chips
        options={templates.map(({ key, name, custom }) => [key, custom ? name : tr(name)] as const)}
        value={template?.key ?? ''}
        onChange={greetings.choose}
      />
      {preview && (
        <Card gap={6}>
          <Words>{preview}</Words>
          <Words tone="quiet">{tr("Each customer's own name goes in before you send.")}</Words>
        </Card>
      )}
      {isOwnNumber && template && agreed.length > 0 && (
        <Btn
          label={
            isSending
              ? tr('Sending…')
              : trf('Send to all {0} who agreed, from your business number', agreed.length)
          }
          disabled={isSending}
          onPress={greetings.sendAll}
        />
      )}
      {greetings.waitsForRegistration && (
        <Card>
          <Words tone="quiet">{tr('Send from your business number')}</Words>
          <AfterRegistrationNote />
        </Card>
      )}
      <Section>{tr('2 · SEND, ONE BY ONE')}</Section>
      {audience.slice(0, most).map((member) => (
        <AudienceCard key={member.contactId} member={member} greetings={greetings} />
      ))}
      {audience.length > most && <Btn kind="ghost" label={tr('Show more')} onPress={showMore} />}
      <Words>
        {tr(
          'Nothing goes out unless you press send — in your WhatsApp, or once for all from your WhatsApp Business number when it is connected in Integrations. Only customers who agreed to be contacted can be picked here.',
        )}
      </Words>
    </>
  )
}
