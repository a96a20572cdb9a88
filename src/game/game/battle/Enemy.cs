/// Who stands on the field.
public sealed partial class Enemy : Behaviour
{
    public T.Db.Map.Enemy? Db { get; private set; }
    public long Hp { get; private set; }
    public bool IsDead => Hp < 1;
}
