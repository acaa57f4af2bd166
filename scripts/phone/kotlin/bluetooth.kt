package android.bluetooth

import java.io.OutputStream
import java.util.UUID

abstract class BluetoothManager {
  abstract val adapter: BluetoothAdapter?
}

abstract class BluetoothAdapter {
  abstract val isEnabled: Boolean
  abstract val bondedDevices: Set<BluetoothDevice>?
  abstract fun getRemoteDevice(address: String): BluetoothDevice
}

abstract class BluetoothDevice {
  abstract val address: String
  abstract val name: String?
  abstract fun createRfcommSocketToServiceRecord(service: UUID): BluetoothSocket
}

abstract class BluetoothSocket {
  abstract val isConnected: Boolean
  abstract val outputStream: OutputStream
  abstract fun connect()
  abstract fun close()
}
