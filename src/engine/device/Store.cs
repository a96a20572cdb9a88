using System.Text.Json;

namespace Engine.Services;

public sealed record Product(string Id);

/// A paid product, with the receipt of the store.
public sealed record Purchase(Product Product, string Receipt);

public interface IStoreListener
{
    void OnOpened(Store store);
    void OnOpenFailed(string reason);
    void OnPurchase(Purchase purchase);
    void OnPurchaseFailed(Product product, string reason);
}

/// Sells products for real money. This one is simulated: every purchase is free and succeeds in the next frame.
public class Store
{
    readonly Dictionary<string, Product> _products = [];
    IStoreListener? _listener;

    public virtual void Open(IEnumerable<string> products, IStoreListener listener)
    {
        foreach (var id in products) _products[id] = new(id);
        _listener = listener;
        Loop.PostToNextFrame(() => listener.OnOpened(this));
    }

    /// Returns null if the store does not sell this product.
    public virtual Product? Find(string id) => _products.GetValueOrDefault(id);

    public virtual void Buy(Product product) => Loop.PostToNextFrame(() =>
    {
        if (Find(product.Id) == product) _listener!.OnPurchase(new(product, Receipt(product)));
        else _listener?.OnPurchaseFailed(product, "The store does not sell it");
    });

    /// Called when the player has received what was bought.
    public virtual void Confirm(Product product) { }

    /// Delivers earlier purchases again. The simulated store has none.
    public virtual void Restore(Action<bool> done) => Loop.PostToNextFrame(() => done(true));

    /// Creates the proof of a purchase from the IDs of the order and the product. It can be replaced if the server accepts only its own
    /// signature.
    public Func<string, string, string> Sign { get; set; } = static (_, _) => $"{Guid.NewGuid():N}";

    /// The receipt has three nested JSON texts, as in real stores.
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
