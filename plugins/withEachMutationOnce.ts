import { CodeGenerator, type ConfigPlugin, withMainApplication } from 'expo/config-plugins';

/** The body of each GraphQL mutation begins with this text. */
export const MUTATION_START = '{"query":"mutation';

const SEND_MUTATIONS_ONCE = `\
    // If a connection breaks, OkHttp sends the request again on a new one, although the backend may have received it:
    // a payment would be made twice. It never repeats a body that says \`isOneShot()\`, so mutations get such a body.
    com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory {
      val connections = okhttp3.ConnectionPool()
      com.facebook.react.modules.network.OkHttpClientProvider.createClientBuilder()
        .connectionPool(connections)
        .addInterceptor { chain ->
          val request = chain.request()
          // Only JSON is read here: other bodies can be files, which can be read only once.
          val mutation = request.body?.takeIf { body ->
            body.contentType()?.subtype == "json" &&
              okio.Buffer().also(body::writeTo).readUtf8().startsWith("""${MUTATION_START}""")
          } ?: return@addInterceptor chain.proceed(request)
          // The server may have closed an idle connection, and a mutation that is sent on it would fail.
          connections.evictAll()
          val sentOnce = object : okhttp3.RequestBody() {
            override fun contentType() = mutation.contentType()
            override fun contentLength() = mutation.contentLength()
            override fun isOneShot() = true
            override fun writeTo(sink: okio.BufferedSink) = mutation.writeTo(sink)
          }
          chain.proceed(request.newBuilder().method(request.method, sentOnce).build())
        }
        .build()
    }`;

/** Keeps Android from sending a mutation again by itself. Queries may be repeated. */
const withEachMutationOnce: ConfigPlugin = (config) =>
  withMainApplication(config, (mod) => {
    mod.modResults.contents = CodeGenerator.mergeContents({
      src: mod.modResults.contents,
      newSrc: SEND_MUTATIONS_ONCE,
      tag: 'each-mutation-once',
      // React Native creates its HTTP clients after this call.
      anchor: /loadReactNative\(this\)/,
      offset: 0,
      comment: '    //',
    }).contents;
    return mod;
  });

export default withEachMutationOnce;
