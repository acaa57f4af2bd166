/*
 * Lets the shop choose a kind of message and a channel, and edit the wording for that pair. Saved
 * templates come from the server, while unsaved edits live in a map here, above the form, so
 * switching between pairs keeps them. The form shows the edit if there is one and the template
 * otherwise. After a save, the edit is dropped and the template takes over again, so the loaded
 * data has to be brought up to date first.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { messageKindOffered } from '#/trade/rules/messageKindOffered'
import { useTradeView } from '#/trade/useTradeView'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Segment } from '#/ui/page/Segment'
import { useLoad } from '#/ui/page/useLoad'
import { LoadedTab } from '#/ui/compact/LoadedTab'
import { type MessageChannel, type MessageTemplate, messageTemplates } from '../client'
import {
  CHANNEL_NAMES,
  KIND_WORDS,
  MESSAGE_CHANNELS,
  MESSAGE_KINDS,
  type MessageKind,
} from '../rules/messageKinds'
import { type TypedWording, WordingForm } from './WordingForm'

interface WordingProps {
  onPrintSettings: (() => void) | undefined
  onTyped: (isTyped: boolean) => void
}

/** What each message says. */
export function Wording({ onPrintSettings, onTyped }: WordingProps) {
  const { docs } = useTradeView().profile
  const kinds = MESSAGE_KINDS.filter((kind) => messageKindOffered(kind, docs))
  const load = useLoad(messageTemplates)
  const [chosen, setChosen] = useState<MessageKind>('invoice')
  const [channel, setChannel] = useState<MessageChannel>('whatsapp')
  // By kind and channel: a look at another wording takes nothing away.
  const [typed, setTyped] = useState<Readonly<Record<string, TypedWording>>>({})
  // An entry exists from the first change until its save, even if the text is typed back to what
  // it was. One entry for any pair is enough to count as unsaved, including pairs not on view.
  const isTyped = Object.keys(typed).length > 0
  useEffect(() => onTyped(isTyped), [isTyped, onTyped])

  // The starting choice may be a kind this trade does not offer. Then the first offered kind is
  // used, and invoice is left only for an empty list. The choice itself is not overwritten.
  const kind = kinds.includes(chosen) ? chosen : (kinds[0] ?? 'invoice')
  // Names one wording, for example "invoice:sms". It is the key into the typed edits and also the
  // form's React key, so another pair mounts a fresh form.
  const at = `${kind}:${channel}`
  return (
    <LoadedTab
      load={load}
      refused={tr('Your role cannot see message wording. Ask the owner.')}
      rows={3}
    >
      {({ items }) => {
        // Can be undefined when the server lists no template for this pair, which is why each use
        // below has a fallback.
        const template = items.find((one) => one.kind === kind && one.channel === channel)
        return (
          <>
            <View style={styles.kinds}>
              <Chips>
                {kinds.map((one) => (
                  <Chip
                    key={one}
                    label={tr(KIND_WORDS[one])}
                    active={one === kind}
                    onPress={() => setChosen(one)}
                  />
                ))}
              </Chips>
            </View>
            <Segment
              items={MESSAGE_CHANNELS.map((one) => [one, CHANNEL_NAMES[one]] as const)}
              value={channel}
              onChange={setChannel}
            />
            <WordingForm
              key={at}
              kind={kind}
              channel={channel}
              isStandard={template?.isDefault ?? false}
              wording={
                typed[at] ?? {
                  body: template?.body ?? '',
                  templateName: template?.providerTemplateName ?? '',
                }
              }
              onChange={(wording) => setTyped((now) => ({ ...now, [at]: wording }))}
              onSaved={async (saved) => {
                // Matches on both fields, since the same kind has a template for each channel.
                const isThis = (one: MessageTemplate) =>
                  one.kind === kind && one.channel === channel
                // Puts the saved text into the loaded list before the edit is dropped. In the
                // other order, the form would fall back to the old template until the reload
                // ended. For the standard wording there is no text at hand, so it comes with the
                // reload.
                if (saved) {
                  load.setData({
                    items: items.map((one) => (isThis(one) ? { ...one, ...saved } : one)),
                  })
                }
                // Takes out this pair's entry alone; edits of other pairs stay unsaved and keep
                // their text.
                setTyped(({ [at]: _saved, ...others }) => others)
                // Awaited, so the form shows its message of success only after the reload has
                // finished.
                await load.reload()
              }}
              onPrintSettings={onPrintSettings}
            />
          </>
        )
      }}
    </LoadedTab>
  )
}

const styles = StyleSheet.create({ kinds: { marginBottom: 14 } })
