package app.tavo.park

import android.content.Context
import com.facebook.react.modules.network.OkHttpClientFactory
import com.facebook.react.modules.network.OkHttpClientProvider
import java.util.concurrent.TimeUnit
import okhttp3.Dispatcher

/**
 * Sets up the client behind every call of the app, before React Native makes its own. That one has
 * no ping: once its connection has died in silence, as in a lift, each call hangs on it for minutes.
 * And it makes five calls to a host at a time, one of which is the event stream that never ends.
 */
fun setUpHttpClient(context: Context) {
  val client by lazy {
    OkHttpClientProvider.createClientBuilder(context).pingInterval(15, TimeUnit.SECONDS).build()
  }
  // Each library that asks gets a queue of its own over the same connections and cache: a page full
  // of pictures holds up no call.
  OkHttpClientProvider.setOkHttpClientFactory(
    OkHttpClientFactory {
      client.newBuilder().dispatcher(Dispatcher().apply { maxRequestsPerHost = 20 }).build()
    }
  )
}
