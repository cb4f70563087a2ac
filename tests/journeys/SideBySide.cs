using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestFramework("Quillon.Journeys.SideBySide", "journeys")]

namespace Quillon.Journeys;

/// <summary>
/// Lets the tests of a class run side by side, as those of different classes do: each has folders and processes of its own.
/// Only the cases of one test still follow each other.
/// </summary>
public sealed class SideBySide(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkDiscoverer CreateDiscoverer(IAssemblyInfo assembly) =>
        new Discoverer(assembly, SourceInformationProvider, DiagnosticMessageSink);

    sealed class Discoverer(IAssemblyInfo assembly, ISourceInformationProvider source, IMessageSink messages)
        : XunitTestFrameworkDiscoverer(assembly, source, messages)
    {
        // The usual, shorter form knows no other collection than the class.
        public override string Serialize(ITestCase test) => SerializationHelper.Serialize(test);

        protected override bool FindTestsForMethod(
            ITestMethod method, bool includeSourceInformation, IMessageBus bus, ITestFrameworkDiscoveryOptions options)
        {
            var type = method.TestClass.Class;
            string name = $"{type.Name[(type.Name.LastIndexOf('.') + 1)..]}.{method.Method.Name}";
            var collection = new TestCollection(method.TestClass.TestCollection.TestAssembly, null, name);
            return base.FindTestsForMethod(
                new TestMethod(new TestClass(collection, type), method.Method), includeSourceInformation, bus, options);
        }
    }
}
