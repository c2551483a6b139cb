package app.tavo.park

import android.content.Context
import com.facebook.react.modules.network.OkHttpClientFactory
import com.facebook.react.modules.network.OkHttpClientProvider
import java.util.concurrent.TimeUnit
import okhttp3.Dispatcher
import okhttp3.Interceptor
import okhttp3.RequestBody
import okio.BufferedSink

/**
 * Sets up the client behind every call of the app, before React Native makes its own. That one has
 * no ping: once its connection has died in silence, as in a lift, each call hangs on it for minutes.
 * And it makes five calls to a host at a time, one of which is the event stream that never ends.
 */
fun setUpHttpClient(context: Context) {
  val client by lazy {
    OkHttpClientProvider.createClientBuilder(context)
      .pingInterval(15, TimeUnit.SECONDS)
      .addInterceptor(changeOnce)
      .build()
  }
  // Each library that asks gets a queue of its own over the same connections and cache: a page full
  // of pictures holds up no call.
  OkHttpClientProvider.setOkHttpClientFactory(
    OkHttpClientFactory {
      client.newBuilder().dispatcher(Dispatcher().apply { maxRequestsPerHost = 20 }).build()
    }
  )
}

/**
 * When a connection dies, the client sends its calls again without a word, though the park may have
 * done what they ask: two bookings. The app itself looks for what it sent. Only a call for help goes
 * out twice rather than never.
 */
private val changeOnce = Interceptor { chain ->
  val request = chain.request()
  val mayRepeat = request.method in setOf("GET", "HEAD") || request.url.encodedPath.endsWith("/me/sos")
  if (mayRepeat) chain.proceed(request)
  else chain.proceed(request.newBuilder().method(request.method, OneShotBody(request.body)).build())
}

private class OneShotBody(private val body: RequestBody?) : RequestBody() {
  override fun isOneShot() = true

  override fun contentType() = body?.contentType()

  override fun contentLength() = body?.contentLength() ?: 0

  override fun writeTo(sink: BufferedSink) {
    body?.writeTo(sink)
  }
}
