namespace Engine;

/// Sends HTTP requests.
public static class Web
{
    const int DefaultTimeout = 20_000;

    public static Transport Transport { get; set; } = new HttpTransport();

    public static ConnectionType ConnectionType => Transport.ConnectionType;

    /// The timeout is in milliseconds.
    public static Request Get(string address, int timeout = DefaultTimeout) => Send(new(address, null, timeout));

    public static Request Post(string address, byte[] content, int timeout, params ReadOnlySpan<(string Name, string Value)> headers) =>
        Send(new(address, content, timeout, headers));

    static Request Send(Request request)
    {
        Transport.Send(request);
        return request;
    }
}

/// The connection to the server: none, a mobile network, or a local one.
public enum ConnectionType { None, Carrier, Local }

/// Sends requests. Calls Request.Complete with each result, on any thread.
public abstract class Transport
{
    public virtual ConnectionType ConnectionType => ConnectionType.Local;
    public abstract void Send(Request request);
}
