/*
 * A sheet for choosing what one person may do, starting from a ready-made option and then box by
 * box. The working copy lives in useAccessChoice; the option chips, the ticks and the scope choice
 * change it there, and the caller hears of it only through onSave. In save mode the button first
 * shows what changesText makes of the difference and saves on a second yes. In pick mode the
 * choice goes back at once, without a question and without a scope.
 */
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useTrade } from '#/trade/useTrade'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Section } from '#/ui/page/Section'
import { askToLeave } from '#/ui/page/useAskedBack'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import type { AccessChoice } from '#/settings/team/client'
import type { RecordScope } from '#/settings/team/rules/recordScope'
import { changesText } from '../changesText'
import { type AccessOption, descriptionOf, labelOf } from '../rules/accessOptions'
import { AccessTicks } from './AccessTicks'
import { OwnOption } from './OwnOption'
import { ScopeChoice } from './ScopeChoice'
import { type AccessStart, useAccessChoice } from './useAccessChoice'

interface AccessEditorProps {
  visible: boolean
  /** Whose access it is. */
  name: string
  /**
   * The boxes in here are also the "before" of the question asked at saving, so they must be what
   * the person has now.
   */
  start: AccessStart
  /** Null for somebody who has not joined yet. */
  scope: RecordScope | null
  options: readonly AccessOption[]
  myRole: string | null
  online: boolean
  busy?: boolean
  /** Picking only hands the choice back to the invitation that it is for. */
  mode?: 'save' | 'pick'
  /**
   * The scope comes along only in save mode, and only for somebody who had one to begin with.
   */
  onSave: (choice: AccessChoice, scope?: RecordScope) => void
  onSavedOption: () => void
  onClose: () => void
}

/** What one person may do, box by box. */
export function AccessEditor(props: AccessEditorProps) {
  const { name, start, scope, options, myRole, online, busy = false } = props
  const { mode = 'save', onSave, onClose } = props
  const choice = useAccessChoice(start, scope, myRole)
  const { preset, role, boxes } = choice
  const trade = useTrade()
  const option = options.find(({ id }) => id === preset)

  // A null preset means that nobody has chosen for this person yet. It goes out as 'custom', so
  // saving even untouched ticks sends a choice that has a name.
  const chosen = { preset: preset ?? 'custom', role, boxes }
  // A null scope passes through the && as null, which leaves the scope sentences out of the text,
  // and onSave then gets undefined in its place.
  const askToSave = () =>
    alert(
      tr('Save these changes?'),
      changesText(name, start.boxes, boxes, scope && { before: scope, after: choice.scope }),
      [
        { text: tr('Cancel'), style: 'cancel' },
        { text: tr('Save'), onPress: () => onSave(chosen, scope ? choice.scope : undefined) },
      ],
    )
  // Unsaved changes are asked about before the sheet goes. While a save is running there is no
  // question, and the sheet closes straight away.
  const close = () => {
    if (choice.isTouched && !busy) askToLeave(onClose)
    else onClose()
  }

  return (
    <Sheet tall visible={props.visible} title={trf('What {0} can do', name)} onClose={close}>
      <SheetScroll>
        <Section>{tr('Start from')}</Section>
        <Chips>
          {options.map((one) => (
            <Chip
              key={one.id}
              label={labelOf(one)}
              active={one.id === preset}
              onPress={() => choice.pick(one)}
            />
          ))}
        </Chips>
        {option?.description ? <Body style={LINE}>{descriptionOf(option)}</Body> : null}
        {preset === null && (
          <Body style={LINE}>
            {tr('Nobody has chosen for this person yet — the ticks show what they can do today.')}
          </Body>
        )}
        {option && option.boxes.join() !== boxes.join() && (
          <Body dim style={LINE}>
            {tr('Changed from the ready-made option.')}
          </Body>
        )}
        <AccessTicks trade={trade} boxes={boxes} role={role} onToggle={choice.toggle} />
        <ScopeChoice scope={scope && choice.scope} onChange={choice.setScope} />
        <Body dim style={LINE}>
          {tr(
            'Team management, sign-in and offline sync follow the person’s role. Changes reach their phone and computer within about 30 seconds.',
          )}
        </Body>
        {mode === 'save' && myRole === 'owner' && (
          <OwnOption
            role={role}
            boxes={boxes}
            online={online}
            onSaved={(id) => {
              choice.savedAs(id)
              props.onSavedOption()
            }}
          />
        )}
        <Btn
          label={mode === 'pick' ? tr('Use these') : tr('Save')}
          disabled={!online}
          busy={busy}
          onPress={mode === 'pick' ? () => onSave(chosen) : askToSave}
        />
      </SheetScroll>
    </Sheet>
  )
}

/**
 * Read only when the component renders, by which time the whole module has run, so it may stand
 * below its use.
 */
const LINE = { marginTop: 8 }
