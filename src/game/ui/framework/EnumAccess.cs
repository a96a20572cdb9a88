namespace KZ.Interface;

/// A record whose members can be reached by number.
public interface EnumAccess
{
    int AccessBegin();
    int AccessEnd();
    string[] AccessNames();
    object? GetObjectByIndex(int accessIndex);
    void SetObjectByIndex(int accessIndex, object rhs);
}

/// A record whose members can also be reached by kind. A member of another type is read as the default value, and is not written.
public interface EnumAccess<TAccess> : EnumAccess where TAccess : struct, Enum
{
    bool GetBool(TAccess accessKind);
    void SetBool(TAccess accessKind, bool rhs);
    Enum GetEnum(TAccess accessKind);
    void SetEnum(TAccess accessKind, Enum rhs);
    float GetFloat(TAccess accessKind);
    void SetFloat(TAccess accessKind, float rhs);
    int GetInt(TAccess accessKind);
    void SetInt(TAccess accessKind, int rhs);
    long GetLong(TAccess accessKind);
    void SetLong(TAccess accessKind, long rhs);
    uint GetUInt(TAccess accessKind);
    void SetUInt(TAccess accessKind, uint rhs);
    object? GetObject(TAccess accessKind);
    void SetObject(TAccess accessKind, object rhs);
}
