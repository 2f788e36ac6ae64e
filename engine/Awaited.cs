namespace Engine;

/// <summary>
/// Stands for a neighbour that is not built yet: the smallest honest body under the real name.
/// Whoever builds the neighbour removes it; a test names those that are left.
/// </summary>
[AttributeUsage(AttributeTargets.All, Inherited = false)]
public sealed class AwaitedAttribute : Attribute;
