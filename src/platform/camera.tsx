import { Camera, CameraView as PhoneCamera } from 'expo-camera'
import { useMemo } from 'react'
import { StyleSheet } from 'react-native'
import type { CameraViewProps } from './camera.types'

/** An older installation can get this code over the air without the camera's own part. */
export const hasCamera = async (): Promise<boolean> => Boolean(PhoneCamera && Camera)

export const askForCamera = async (): Promise<boolean> =>
  (await Camera.requestCameraPermissionsAsync()).granted

export function CameraView({ types, torch = false, zoom = 0, onRead }: CameraViewProps) {
  const settings = useMemo(() => ({ barcodeTypes: [...types] }), [types])
  return (
    <PhoneCamera
      style={StyleSheet.absoluteFill}
      facing="back"
      enableTorch={torch}
      zoom={zoom}
      barcodeScannerSettings={settings}
      // `data` is meant for people's eyes: it lacks the separators in a code with a batch and a date.
      onBarcodeScanned={({ data, raw, bounds, cornerPoints }) =>
        onRead({ data: raw || data, bounds, cornerPoints })
      }
    />
  )
}
