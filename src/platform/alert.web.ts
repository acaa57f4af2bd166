import { tr } from '../i18n/tr'
import type { AlertButton, AlertOptions } from './alert.types'
import { onBackPress } from './back'
import { untilLocked, whenUnlocked } from './dialogs'
import { styled } from './web/styled.web'

export type { AlertButton, AlertOptions }

const COLOURS = {
  default: 'light-dark(#005a5a, #74cec8)',
  cancel: 'light-dark(#5c574d, #b3aa9c)',
  destructive: 'light-dark(#a3312a, #f08c82)',
} satisfies Record<NonNullable<AlertButton['style']>, string>

const FONT = '14px PlusJakartaSans_500Medium, sans-serif'

function drawButton({ text, style = 'default' }: AlertButton): HTMLButtonElement {
  const button = styled('button', {
    background: 'transparent',
    border: 'none',
    borderRadius: '12px',
    color: COLOURS[style],
    cursor: 'pointer',
    font: FONT,
    fontFamily: 'PlusJakartaSans_600SemiBold, sans-serif',
    minHeight: '44px',
    padding: '0 14px',
  })
  button.type = 'button'
  button.textContent = text
  return button
}

function drawDialog(title: string, message: string | undefined): HTMLDialogElement {
  const dialog = styled('dialog', {
    background: 'light-dark(#fbf8f2, #2b2823)',
    border: 'none',
    borderRadius: '20px',
    // The outer shadow dims the page.
    boxShadow: '0 12px 40px rgba(0, 0, 0, 0.35), 0 0 0 200vmax rgba(0, 0, 0, 0.35)',
    boxSizing: 'border-box',
    color: 'light-dark(#1e2938, #e3eae8)',
    font: FONT,
    margin: 'auto',
    maxWidth: 'min(400px, calc(100vw - 32px))',
    minWidth: 'min(300px, calc(100vw - 32px))',
    padding: '22px 22px 12px',
  })
  const heading = styled('h2', {
    font: '17px PlusJakartaSans_600SemiBold, sans-serif',
    margin: '0 0 8px',
  })
  heading.textContent = title
  dialog.append(heading)
  if (message) {
    const text = styled('p', { lineHeight: '1.5', margin: '0', whiteSpace: 'pre-wrap' })
    text.textContent = message
    dialog.append(text)
  }
  dialog.setAttribute('role', 'alertdialog')
  dialog.setAttribute('aria-label', title)
  return dialog
}

/**
 * The page's own dialog: react-native-web draws none. A modal `dialog` lies above every sheet, keeps
 * the focus inside and leaves the page beneath it untouched.
 */
export function alert(
  title: string,
  message?: string,
  buttons?: readonly AlertButton[],
  options: AlertOptions = {},
): void {
  const dialog = drawDialog(title, message)
  const row = styled('div', {
    display: 'flex',
    flexWrap: 'wrap',
    gap: '4px',
    justifyContent: 'flex-end',
    marginTop: '14px',
  })
  let letGo = () => {}
  let endBack = () => {}
  const takeAway = () => {
    letGo()
    endBack()
    dialog.close()
    dialog.remove()
  }
  const show = () => {
    letGo = untilLocked(() => {
      takeAway()
      whenUnlocked(show)
    })
    document.body.append(dialog)
    dialog.showModal()
    endBack = onBackPress(() => {
      dismiss()
      return true
    })
  }
  const close = (then?: () => void) => {
    takeAway()
    then?.()
  }
  const dismiss = () => {
    if (options.cancelable) close(options.onDismiss)
  }
  for (const button of buttons?.length ? buttons : [{ text: tr('OK') }]) {
    const drawn = drawButton(button)
    drawn.addEventListener('click', () => close(button.onPress))
    row.append(drawn)
  }
  dialog.append(row)
  // The sheet beneath hears on the whole page when the key is let go, though this question may be gone by then: it
  // would close, or ask a question of its own.
  dialog.addEventListener('keydown', ({ key }) => {
    if (key !== 'Escape') return
    const silence = (event: Event) => event.stopPropagation()
    window.addEventListener('keyup', silence, { capture: true, once: true })
  })
  dialog.addEventListener('cancel', (event) => {
    event.preventDefault()
    dismiss()
  })
  dialog.addEventListener('click', (event) => {
    if (event.target === dialog) dismiss()
  })
  // A browser closes a dialog by itself when Escape is pressed again and again.
  dialog.addEventListener('close', () => {
    if (dialog.isConnected) dialog.showModal()
  })
  whenUnlocked(show)
}
