using T.Unit;
using Loader = Utl.Resource.UnitLoadResource;

namespace MainUI;

/// Caches the large pictures of the characters in cut-ins, one for each skill or member of the party. They are loaded one after the other,
/// because all use the same image object.
sealed class Portraits(Behaviour owner, int count)
{
    readonly Image _tempImage = new();
    readonly (int Unit, int Costume, Picture? Picture)[] _places = [.. Enumerable.Repeat((-1, -1, (Picture?)null), count)];
    readonly Queue<(int Place, IUnit Unit, int Costume)> _queue = [];
    bool _isLoading;

    /// Called with the place whose picture has been loaded.
    public Action<int>? Loaded { get; init; }

    public Picture? this[int place] => _places[place].Picture;

    /// Returns true if this picture was requested last, even if it is still loading.
    public bool Has(int place, IUnit unit) => (_places[place].Unit, _places[place].Costume) == (unit.UnitId(), unit.EquipCostume());

    public void Load(int place, IUnit? unit)
    {
        if (unit is null) return;
        var costume = unit.EquipCostume();
        (_places[place].Unit, _places[place].Costume) = (unit.UnitId(), costume);
        _queue.Enqueue((place, unit, costume));
        if (!_isLoading) owner.Start(LoadAll());
    }

    IEnumerator<Pause> LoadAll()
    {
        _isLoading = true;
        while (_queue.TryDequeue(out var next))
        {
            var (place, unit, costume) = next;
            yield return Loader.Load(Loader.LoadType.UILargeUnit, unit.UnitType(), unit.UnitIndex(), costume, _tempImage, null, null, null);
            _places[place].Picture = _tempImage.Picture;
            Loaded?.Invoke(place);
        }
        _isLoading = false;
    }
}
