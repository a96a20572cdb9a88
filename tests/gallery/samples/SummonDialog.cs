namespace Gallery;

public sealed partial class SummonDialog : Behaviour
{
    Paragraph _cost;
    Amount _price;

    public void Show(long rubies)
    {
        _cost.Text = L.SummonCost.With(Numbers.Of(rubies));
        _price.Text = Numbers.Of(rubies);
    }

    void Summon()
    {
        Scenes.Active.Add(Samples.Result().Object);
        Close();
    }

    void Close() => Object.Destroy();
}
