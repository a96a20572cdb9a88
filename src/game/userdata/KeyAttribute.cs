namespace Fake.DataAnnotations;

/// Marks the property that identifies a record on the server.
[AttributeUsage(AttributeTargets.Property)]
public sealed class KeyAttribute : Attribute;
