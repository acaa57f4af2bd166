import { tr } from '../../i18n/tr'
import { StatePanel } from '../../ui/compact/StatePanel'
import { Sheet } from '../../ui/surfaces/Sheet'

interface JoinTeamSheetProps {
  visible: boolean
  onClose: () => void
  mode: 'signedOut' | 'signedIn' | 'onboarding'
}

/** Where a person pastes the invitation to another shop's team. */
export function JoinTeamSheet({ visible, onClose }: JoinTeamSheetProps) {
  return (
    <Sheet visible={visible} title={tr('Join a team')} onClose={onClose}>
      <StatePanel
        title={tr('This screen is not there yet.')}
        body={tr('It comes with a later version.')}
      />
    </Sheet>
  )
}
