namespace P;

public abstract partial class IPacket;

/// What the client asks the server.
public abstract partial class IReq;

/// What the server answers.
public abstract partial class IRes;
