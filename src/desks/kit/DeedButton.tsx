import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Btn } from '#/ui/doc/Btn'
import { confirm } from '#/ui/doc/confirm'
import { leaveAfter } from '#/ui/page/useAskedBack'
import { Err } from './Err'
import type { RecordOf } from './rules/form'
import { type AnyWrite, type DeedWords, useAnyDeed } from './useDeed'
import { useMayPress } from './useMayPress'

interface DeedButtonProps<Saved, Sends extends AnyWrite> extends Omit<DeedWords<Saved>, 'settle'> {
  sends: Sends
  label: string
  send: (keyed: Keyed) => Promise<Saved>
  /** What is asked before it is done; what has no way back always asks. */
  asks?: string | undefined
  /** Above that, where the button's own words are no question. */
  title?: string | undefined
  kind?: 'primary' | 'ghost'
  disabled?: boolean
  /**
   * The `updatedAt` of a record that goes back and forth, such as paused and resumed: the same press after the
   * next round is another, whatever became of this one.
   */
  version?: string | undefined
  /** Once it is done another screen opens: what is typed on this one asks first. */
  leads?: boolean
}

type Final<Saved, Sends extends AnyWrite> = Omit<DeedButtonProps<Saved, Sends>, 'kind' | 'asks'> & {
  kind: 'danger'
  asks: string
}

/** A button that changes a record by itself, without a form. */
export function DeedButton<Saved, Sends extends AnyWrite>(
  props: (DeedButtonProps<Saved, Sends> | Final<Saved, Sends>) & RecordOf<Sends>,
) {
  const {
    label,
    send,
    asks,
    title = label,
    kind = 'ghost',
    disabled = false,
    version,
    leads = false,
    ...words
  } = props
  const { busy, problem, own, run, mayDo } = useAnyDeed<Saved>(words)
  const { mayPress } = useMayPress(words.sends)
  const doIt = () => run(send, version ? { step: version } : {})
  const press = () => (leads ? leaveAfter(doIt, own) : void doIt())
  if (!mayDo) return null
  return (
    <View style={{ flexGrow: 1, flexShrink: 1, gap: 4 }}>
      <Btn
        kind={kind}
        label={busy ? tr('Working…') : label}
        disabled={busy || disabled || !mayPress}
        onPress={() =>
          asks === undefined ? press() : confirm(title, asks, label, press, kind === 'danger')
        }
      />
      <Err text={problem} />
    </View>
  )
}
