namespace Fake.DataAnnotations;

/// Marks what the server finds a record by.
[AttributeUsage(AttributeTargets.Property)]
public sealed class KeyAttribute : Attribute;
