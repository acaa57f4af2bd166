/*
 * Edits the wording of one kind on one channel, with a live preview filled from sample values. The
 * text itself belongs to the parent: every keystroke or tapped word goes out through onChange and
 * returns as a prop. Saving and putting the standard back share one call to the server, and each
 * tells the parent through onSaved only after that call succeeds. A message with unknown words
 * cannot be saved, and SMS and WhatsApp also ask for the provider's approved template.
 */
import { StyleSheet } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { useBooking } from '#/ui/page/useBooking'
import { type MessageChannel, type MessageTemplate, putMessageTemplate } from '../client'
import { wordingHint } from '../rules/channelHints'
import type { MessageKind } from '../rules/messageKinds'
import {
  MESSAGE_VARIABLES,
  numberedPreview,
  renderMessage,
  SAMPLE_VALUES,
  SMS_NAME_CUT_NOTE,
  unknownWords,
} from '../rules/wording'

/**
 * The unsaved part of a template, kept by the parent. The name is plain text here and is trimmed
 * only when saved.
 */
export interface TypedWording {
  body: string
  /** The name under which the channel's provider has approved it. */
  templateName: string
}

interface WordingFormProps {
  kind: MessageKind
  channel: MessageChannel
  /** The shop has not changed it. */
  isStandard: boolean
  wording: TypedWording
  /**
   * Receives the whole wording, so a change to one field must carry the other along.
   */
  onChange: (wording: TypedWording) => void
  /** With null the standard wording is back. */
  onSaved: (saved: Partial<MessageTemplate> | null) => Promise<void>
  onPrintSettings: (() => void) | undefined
}

export function WordingForm({
  kind,
  channel,
  isStandard,
  wording,
  onChange,
  onSaved,
  onPrintSettings,
}: WordingFormProps) {
  const { online } = useConnection()
  // The form name includes kind and channel, so each wording is booked apart from the others.
  // While running is not null both buttons are locked, and its value tells which of them shows as
  // busy.
  const { running, book } = useBooking({
    form: `wording ${kind} ${channel}`,
    doing: tr('change the wording'),
    failed: tr('Could not save'),
  })
  const { body, templateName } = wording
  // Puts the braces back around each unknown word for the hint: who becomes {who}. The same list
  // marks the field as wrong and blocks Save.
  const strange = unknownWords(body).map((word) => `{${word}}`)
  const hint = wordingHint(kind, channel)
  // Both actions write through here. The step names the button that was pressed, and the result is
  // checked by the callers before they go on.
  const put = (step: 'save' | 'standard', text: string, name: string | null) =>
    book((keyed) => putMessageTemplate(kind, channel, text, name, keyed), { step, replaces: true })
  const save = async () => {
    // A name of spaces only is sent as null, and " bill_1 " as "bill_1".
    const providerTemplateName = templateName.trim() || null
    // Stops when the change was not made. The parent is not told, so the typed text stays as an
    // unsaved edit.
    if (!(await put('save', body, providerTemplateName))) return
    // Hands over just the fields that were written, for the parent to merge into its template.
    // isDefault turns false, which makes it possible to go back to the standard wording.
    await onSaved({ body, providerTemplateName, isDefault: false })
    alert(tr('Saved'), tr('New messages use this wording.'))
  }
  const putBack = async () => {
    if (!(await put('standard', '', null))) return
    // There is no new text to hand over, as the form does not know the standard wording; the
    // parent has to load it.
    await onSaved(null)
    alert(tr('Saved'), tr('Back to the standard wording.'))
  }
  // Adds the word at the end of the message, not at the cursor. One space is put between unless
  // the text already ends with one: both "Dear" and "Dear " become "Dear {party}".
  const add = (word: string) => {
    const space = body === '' || body.endsWith(' ') ? '' : ' '
    onChange({ ...wording, body: `${body}${space}${word}` })
  }
  return (
    <>
      <Card>
        <Field
          multiline
          label={tr('Message')}
          maxLength={1000}
          value={body}
          onChangeText={(next) => onChange({ ...wording, body: next })}
          danger={strange.length > 0}
          hint={
            strange.length > 0
              ? trf('Not a known word: {0}', strange.join(' '))
              : isStandard
                ? tr('Standard wording')
                : undefined
          }
        />
        <Body style={styles.gap}>{tr('Tap a word to add it:')}</Body>
        <Chips>
          {MESSAGE_VARIABLES.map((name) => (
            <Chip key={name} label={`{${name}}`} onPress={() => add(`{${name}}`)} />
          ))}
        </Chips>
        {body.includes('{review_link}') && (
          <GuideAnchor id="messages.reviewLink" style={styles.gap}>
            <Body>
              {tr(
                '{review_link} is the Google review link you saved in Invoice & Print. Until you save one it reads “-”.',
              )}
            </Body>
            {onPrintSettings && (
              <Btn small ghost label={tr('Open Invoice & Print')} onPress={onPrintSettings} />
            )}
          </GuideAnchor>
        )}
        {hint && (
          <Body dim style={styles.gap}>
            {tr(hint)}
          </Body>
        )}
      </Card>
      <Section>{tr('Preview')}</Section>
      <Card>
        <Body>{renderMessage(body, SAMPLE_VALUES)}</Body>
      </Card>
      {channel !== 'email' && (
        <Approval
          channel={channel}
          body={body}
          name={templateName}
          onChange={(next) => onChange({ ...wording, templateName: next })}
        />
      )}
      <Btn
        label={tr('Save wording')}
        disabled={!online || running !== null || strange.length > 0 || !body.trim()}
        busy={running === 'save'}
        onPress={() => void save()}
      />
      <Btn
        ghost
        label={tr('Back to standard wording')}
        disabled={!online || running !== null || isStandard}
        busy={running === 'standard'}
        onPress={() => void putBack()}
      />
    </>
  )
}

interface ApprovalProps {
  /**
   * Email needs no approved template, so it is ruled out by type; the form does not draw this part
   * for it.
   */
  channel: Exclude<MessageChannel, 'email'>
  /**
   * Read only for WhatsApp, to show the text in the numbered form that is submitted for approval.
   */
  body: string
  name: string
  onChange: (name: string) => void
}

/** What the provider of a channel must have approved before it sends it. */
function Approval({ channel, body, name, onChange }: ApprovalProps) {
  // The same stored name serves both channels: a template name for WhatsApp, a template ID for
  // SMS. Only the label and the notes differ.
  const isWhatsApp = channel === 'whatsapp'
  return (
    <>
      {isWhatsApp ? (
        <>
          <Note tone="warning">
            {tr(
              'WhatsApp only sends wording that Meta (or Interakt / Wati) has approved. Submit this text as a template, then type its approved name below.',
            )}
          </Note>
          <Card>
            <Body>{numberedPreview(body)}</Body>
          </Card>
        </>
      ) : (
        <>
          <Note>
            {tr(
              'SMS in India needs a DLT-approved template. Type your MSG91 template ID for this message.',
            )}
          </Note>
          <Note>{tr(SMS_NAME_CUT_NOTE)}</Note>
        </>
      )}
      <Card>
        <Field
          label={isWhatsApp ? tr('Approved template name') : tr('MSG91 template ID')}
          maxLength={120}
          autoCapitalize="none"
          value={name}
          onChangeText={onChange}
        />
      </Card>
    </>
  )
}

const styles = StyleSheet.create({ gap: { marginTop: 12, gap: 8 } })
