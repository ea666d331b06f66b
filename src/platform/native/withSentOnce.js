const { withMainApplication } = require('expo/config-plugins')
const { insertLines } = require('./insertLines')

/**
 * Android's network library sends a call again by itself when the line breaks before the answer, or when somebody between
 * waits no longer: a transfer would be made twice. So whatever has a body goes out once.
 *
 * It was also sent again when the server had closed an idle connection unnoticed. Now it would be lost, though it never
 * arrived. So no connection is used again after a pause that is nearly as long as the shortest of common servers, 5 seconds.
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
exports.withSentOnce = config =>
  withMainApplication(config, mod => {
    insertLines(
      mod.modResults,
      'sent once',
      /super\.onCreate\(\)/,
      1,
      `    val connections = okhttp3.ConnectionPool(5, 4, java.util.concurrent.TimeUnit.SECONDS)
    com.facebook.react.modules.network.NetworkingModule.setCustomClientBuilder {
      it.connectionPool(connections).addInterceptor(::sendOnce)
    }`,
    )
    insertLines(
      mod.modResults,
      'sending once',
      /^class MainApplication/,
      1,
      `  private fun sendOnce(chain: okhttp3.Interceptor.Chain): okhttp3.Response {
    val request = chain.request()
    val body = request.body ?: return chain.proceed(request)
    val once = object : okhttp3.RequestBody() {
      override fun isOneShot() = true
      override fun contentType() = body.contentType()
      override fun contentLength() = body.contentLength()
      override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
    }
    return chain.proceed(request.newBuilder().method(request.method, once).build())
  }
`,
    )
    return mod
  })
