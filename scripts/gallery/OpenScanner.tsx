/*
 * Shows the scanner in an open sheet over the page of pieces, with a plain grey box where the
 * camera picture would be.
 */
import { View } from 'react-native'
import { Scanner } from '#/devices/scan/Scanner'
import type { Camera } from '#/platform/camera.types'
import { Sheet } from '#/ui/surfaces/Sheet'
import { PagePieces } from './PagePieces'

/**
 * Both questions answer yes and the state handed over below is already 'granted', so no device or
 * permission is needed.
 */
const camera: Camera = {
  CameraView: () => <View style={{ width: '100%', flex: 1, backgroundColor: '#444' }} />,
  askForCamera: async () => true,
  hasCamera: async () => true,
}

export function OpenScanner() {
  return (
    <>
      <PagePieces />
      <Sheet visible title="Scan barcode" onClose={() => {}} tall>
        <Scanner
          camera={{ camera, state: 'granted' }}
          continuous
          status="12 PCS counted"
          onCode={() => ''}
          onClose={() => {}}
        />
      </Sheet>
    </>
  )
}
