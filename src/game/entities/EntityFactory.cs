namespace Tesmer;

/// <summary>The pictures and templates of all that stands on a board. Each room of the entities has its part of it.</summary>
public sealed partial class EntityFactory : SingletonTableAsset<EntityFactory>;
