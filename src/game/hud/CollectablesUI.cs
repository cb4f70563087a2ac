namespace Quillon;

public sealed partial class CollectablesUI : Component;
