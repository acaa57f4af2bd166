import { type ComponentType, createElement } from 'react'

/** What a field asks of the camera scanner. */
export interface FieldScannerProps {
  /** What to show for a code that was taken; nothing for a miss, which keeps the scanner open. */
  onCode: (code: string) => string | null
  compact: true
}

let scanner: ComponentType<FieldScannerProps> | null = null

/** The scanner belongs to the devices, which hand it over at start; until then fields have no button. */
export function setFieldScanner(component: ComponentType<FieldScannerProps>): void {
  scanner = component
}

export const FieldScanner = (props: FieldScannerProps) => scanner && createElement(scanner, props)
