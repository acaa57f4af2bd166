package app.till.printer

import android.annotation.SuppressLint
import android.bluetooth.BluetoothManager
import android.bluetooth.BluetoothSocket
import android.content.Context
import java.io.IOException
import java.util.UUID
import java.util.concurrent.ConcurrentHashMap

/** Serial links to paired devices. The application asks for the permission before it comes here. */
@SuppressLint("MissingPermission")
class SerialLinks(context: Context) {
  private val adapter = context.getSystemService(BluetoothManager::class.java)?.adapter
  private val sockets = ConcurrentHashMap<String, BluetoothSocket>()

  fun isOn(): Boolean = adapter?.isEnabled == true

  fun paired(): List<Map<String, String>> =
    adapter?.bondedDevices.orEmpty().map { mapOf("address" to it.address, "name" to (it.name ?: "")) }

  fun isConnected(address: String): Boolean = sockets[address]?.isConnected == true

  fun connect(address: String) {
    disconnect(address)
    val device = adapter?.getRemoteDevice(address) ?: throw IOException("This device has no Bluetooth.")
    val socket = device.createRfcommSocketToServiceRecord(SERIAL_PORT)
    try {
      socket.connect()
    } catch (error: IOException) {
      // An open socket would keep the printer from every later job.
      socket.close()
      throw error
    }
    sockets[address] = socket
  }

  fun write(address: String, data: ByteArray) {
    val socket = sockets[address] ?: throw IOException("The printer is not connected.")
    socket.outputStream.write(data)
    socket.outputStream.flush()
  }

  fun disconnect(address: String) {
    sockets.remove(address)?.close()
  }

  fun disconnectAll() {
    sockets.keys.toList().forEach { disconnect(it) }
  }

  private companion object {
    /** The number under which Bluetooth knows a plain serial port. */
    val SERIAL_PORT: UUID = UUID.fromString("00001101-0000-1000-8000-00805f9b34fb")
  }
}
