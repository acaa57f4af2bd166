/*
 * Opens ServiceForm with the name already filled in and hands the saved service, once cleanService
 * has accepted it, to onDone.
 */
import { cleanService, type ServiceItem } from '#/billing/serviceItem'
import { ServiceForm } from '#/desks/jobs/parts/ServiceForm'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import { KeyboardPad } from '#/ui/surfaces/KeyboardPad'

interface NewServiceProps {
  name: string
  onClose: () => void
  onDone: (service: ServiceItem) => void
}

/** The form of a new service, over the whole screen. */
export const NewService = ({ name, onClose, onDone }: NewServiceProps) => (
  <FullScreen onClose={onClose}>
    <KeyboardPad childKeepsInset>
      <ServiceForm
        item={null}
        initialName={name}
        onBack={onClose}
        onSaved={(saved) => {
          // Closing comes first and on no condition, so the form goes away even if cleanService
          // returns nothing and onDone is not called.
          onClose()
          const service = cleanService(saved)
          if (service) onDone(service)
        }}
      />
    </KeyboardPad>
  </FullScreen>
)
