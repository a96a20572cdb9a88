using System.Text.Json;

namespace Engine.Services;

public sealed record Product(string Id);

/// What a player has paid for, with the store's proof.
public sealed record Purchase(Product Product, string Receipt);

/// Hears of everything that the store does.
public interface IStoreListener
{
    void OnOpened(Store store);
    void OnNotOpened(string reason);
    void OnPurchase(Purchase purchase);
    void OnPurchaseFailed(Product product, string reason);
}

/// Sells for real money. This one gives every purchase for nothing, in the next frame.
public class Store
{
    readonly Dictionary<string, Product> _products = [];
    IStoreListener? _listener;

    public virtual void Open(IEnumerable<string> products, IStoreListener listener)
    {
        foreach (var id in products) _products[id] = new(id);
        _listener = listener;
        Loop.Arrive(() => listener.OnOpened(this));
    }

    /// Null if the store does not sell it.
    public virtual Product? Find(string id) => _products.GetValueOrDefault(id);

    public virtual void Buy(Product product) => Loop.Arrive(() =>
    {
        if (Find(product.Id) == product) _listener!.OnPurchase(new(product, Receipt(product)));
        else _listener?.OnPurchaseFailed(product, "The store does not sell it");
    });

    /// The game has given the player what he paid for.
    public virtual void Confirm(Product product) { }

    /// Hands over again what was bought before; nothing here lasts that long.
    public virtual void Restore(Action<bool> done) => Loop.Arrive(() => done(true));

    /// What proves a purchase, from its order and its product. Who has a server that believes only itself lets it sign.
    public Func<string, string, string> Sign { get; set; } = static (_, _) => $"{Guid.NewGuid():N}";

    /// One JSON text inside another inside a third, as stores write them.
    string Receipt(Product product)
    {
        var order = $"{Guid.NewGuid()}";
        var purchase = new
        {
            orderId = order, productId = product.Id, purchaseTime = $"{new DateTimeOffset(Clock.UtcNow).ToUnixTimeMilliseconds()}",
            purchaseState = "0", purchaseToken = Sign(order, product.Id),
        };
        return JsonSerializer.Serialize(new { Payload = JsonSerializer.Serialize(new { json = JsonSerializer.Serialize(purchase) }) });
    }
}
