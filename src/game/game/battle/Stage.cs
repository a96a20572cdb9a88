/// The picture behind the enemy.
public sealed partial class Stage : Behaviour;
